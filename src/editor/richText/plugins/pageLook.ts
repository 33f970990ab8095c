import { parseMarkup } from '../../../core/dom/parseMarkup';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import { injectIconFont } from '../../../toolkit/icons/injectIconFont';
import { renderWithStyles } from '../../../toolkit/theme/renderWithStyles';
import type { Plugin } from './Plugin';

/** Brings the frame the styles of all components that the page has drawn so far, if there are new ones. */
async function copyComponentStyles(frame: Document): Promise<void> {
  const { styles } = await renderWithStyles(() => undefined);
  const latest = parseMarkup(styles).querySelector('style') as HTMLStyleElement;
  const former = frame.head.querySelector<HTMLStyleElement>('style[data-styled]');
  if (former?.dataset.styled === latest.dataset.styled) return;
  frame.head.append(frame.adoptNode(latest));
  former?.remove();
}

/** Gives the text, which lies in a frame of its own, the looks that it will have on the page. */
export const pageLook: Plugin = ({ editor, background }) => {
  editor.on('init', () => {
    const inside = editor.getDoc();
    const page = document.documentElement;
    inside.documentElement.className = page.className;
    inside.documentElement.lang = page.lang;
    inside.documentElement.style.cssText = page.style.cssText;
    background.showIn(inside);
    injectIconFont(inside);
    const container = editor.getContainer();
    container.classList.add('editor-field-richtext');
    for (const button of container.querySelectorAll<HTMLElement>('.tox-tbtn')) {
      button.dataset.type = button.dataset.mceName;
    }
  });
  // Else its keyboard writes nowhere.
  if (appEnvironment.isIOS) editor.on('keydown touchstart touchend', () => editor.getWin().focus());
  editor.on('WidgetDrawn', () => void copyComponentStyles(editor.getDoc()));
};
