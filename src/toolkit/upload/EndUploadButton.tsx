import { guardNewScreen } from '../../core/dom/doubleClicks';
import { element } from '../../core/dom/element';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../icons/IconGlyph';
import './endUpload.css';

const LABEL = 'FileUpload.end';
const classes = 'end-upload vel-icon';

/** What takes the upload's place comes under the pointer, such as a button that removes the file. */
function end(onEnd: () => void): void {
  guardNewScreen();
  onEnd();
}

/** Gives an upload up. It stands where the upload shows. */
export function EndUploadButton({ onClick }: { onClick: () => void }) {
  const label = useTranslate()(LABEL);
  return (
    <button type="button" className={classes} title={label} aria-label={label} onClick={() => end(onClick)}>
      {IconGlyph.cancel}
    </button>
  );
}

/** The same button for what is built by hand. */
export function createEndUploadButton(onClick: () => void): HTMLButtonElement {
  const label = i18n.get(LABEL);
  const attributes = { type: 'button', title: label, 'aria-label': label };
  const button = element('button', classes, [IconGlyph.cancel], attributes);
  button.addEventListener('click', () => end(onClick));
  return button;
}
