import type { RawEditorOptions } from 'hugerte';
import { i18n } from '../../../core/texts/i18n';
import anchorMenu from '../anchors/anchorMenu.css?inline';
import editedBlocks from '../blocks/editedBlocks.css?inline';
import helperParagraphs from '../plugins/helperParagraphs.css?inline';
import type { RichTextFieldOptions } from '../RichTextFieldOptions';
import editedText from '../text/editedText.css?inline';
import { createLenientSettings } from '../text/storedText';
import { getToolbarForContentMode } from './getToolbarForContentMode';

/** For what only editors see. */
const ownStyles = [editedText, editedBlocks, helperParagraphs, anchorMenu];

/** The styles of the client, in which the text is shown as readers will see it. */
function collectClientStyles(): Pick<RawEditorOptions, 'content_css' | 'content_style'> {
  const sheets = [...document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]')];
  const styles = [...document.querySelectorAll('style:not([data-styled])')];
  return {
    content_css: sheets.map(({ href }) => href),
    content_style: [...styles.map(({ textContent }) => textContent), ...ownStyles].join('\n'),
  };
}

/** In a row of their own, which shows while the text holds a table. Over the text, they would lie in the way of clicks. */
const tableTools =
  'tableprops tabledelete | tableinsertrowbefore tableinsertrowafter tabledeleterow | ' +
  'tableinsertcolbefore tableinsertcolafter tabledeletecol';
const hasTableMenu = (toolbar: string) => / table\b/.test(toolbar);

/** What the engine is started with for a field. */
export function createSettings(options: RichTextFieldOptions): RawEditorOptions {
  const toolbar = getToolbarForContentMode(options.contentMode, {
    withoutToolbar: options.preview,
    extended: options.extended,
    widgets: options.enableWidgetsToolbarButtons,
    animation: options.showAnimationButton,
  });
  const label = options.headline ?? i18n.get('editor.field.rich-text.label');
  return {
    ...createLenientSettings(),
    ...collectClientStyles(),
    body_class: 'rich-text edited-text',
    autoresize_overflow_padding: 16,
    branding: false,
    browser_spellcheck: true,
    contextmenu: false,
    iframe_aria_text: toolbar ? `${label}. ${i18n.get('editor.field.rich-text.toolbar-hint')}` : label,
    menubar: false,
    min_height: options.minHeight ?? 200,
    paste_data_images: false,
    plugins: 'autoresize code lists table visualblocks',
    promotion: false,
    skin_url: 'default',
    statusbar: false,
    table_toolbar: '',
    toolbar: toolbar && !hasTableMenu(toolbar) ? [toolbar, tableTools] : toolbar,
    toolbar_mode: 'wrap',
    ui_mode: 'split',
  };
}
