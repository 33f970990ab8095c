import { appEnvironment } from '../../core/environment/appEnvironment';
import { i18n } from '../../core/texts/i18n';
import type { HeaderButton, HeaderOptions } from './HeaderOptions';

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

/** The usual header, with that button in place of "Back" where the page lies over another one on iOS. */
export function withCloseButton(usual: HeaderOptions, close: (event: Event) => void): HeaderOptions {
  if (!usual.asOverlay || !appEnvironment.isIOS) return usual;
  return { ...usual, buttons: [null, createCloseButton(close)] };
}
