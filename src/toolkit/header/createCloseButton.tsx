import { i18n } from '../../core/texts/i18n';
import type { HeaderButton } from './HeaderOptions';

/** Closes what is no step on the way from the page below, where the usual button would say "Back". */
export function createCloseButton(close: (event: Event) => void): HeaderButton {
  const text = i18n.get('close');
  const componentElement = (
    <button
      key="close"
      type="button"
      className="header-button"
      onClick={({ nativeEvent }) => close(nativeEvent)}
    >
      {text}
    </button>
  );
  return { type: 'close-button left', position: 'left', text, label: text, action: close, componentElement };
}
