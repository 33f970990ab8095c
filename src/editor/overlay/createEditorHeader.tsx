/*
 * Builds the options for the editor's header on phones from a title, a label and two callbacks.
 * The two actions are described twice, as entries in `buttons` and as markup in `children`, and
 * both forms lead to the same `close` and `save`. A change to one form therefore has to be made in
 * the other as well.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { i18n } from '../../core/texts/i18n';
import type { HeaderButton, HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { HeaderTitle } from '../../toolkit/header/MobileHeader';

interface EditorHeader {
  title: string;
  /** What the save button says. */
  action: string;
  /**
   * Takes a DOM event, which is why the markup below hands over `event.nativeEvent` instead of
   * React's own event.
   */
  close: (event: Event) => void;
  save: () => void;
}

/** The phone's header of the editor: one button closes, the other saves. */
export function createEditorHeader({ title, action, close, save }: EditorHeader): HeaderOptions {
  const { isIOS, isAndroid } = appEnvironment;
  // Only iOS gets the closing word as `text`; elsewhere it becomes the `label`.
  const closing: HeaderButton = isIOS
    ? { type: 'left custom', text: i18n.get('close'), action: close }
    : // Android has the title beside the arrow.
      { label: i18n.get('close'), text: isAndroid ? title : '', action: close };
  return {
    type: 'header-editor',
    title: { text: title },
    withLogo: false,
    asOverlay: true,
    buttons: [closing, { type: 'right custom editor-save', text: action, action: save }],
    children: (
      <>
        <div className="header-left-container">
          <button
            type="button"
            className="header-button header-button-editor-close"
            onClick={(event) => close(event.nativeEvent)}
          >
            {i18n.get('close')}
          </button>
        </div>
        {isIOS && <HeaderTitle title={title} />}
        <div className="header-right-container actions">
          <button
            type="button"
            className="header-button header-button-editor-save editor-save"
            onClick={save}
          >
            {action}
          </button>
        </div>
      </>
    ),
  };
}
