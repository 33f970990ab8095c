import type { Editor } from 'hugerte';
import { findPiece, isEmptyLine } from '../text/places';

/** Names of the page around a text, which links would lead to instead. */
const takenByPage = [
  ...['theme-styles', 'inline-styles', 'safe-area-styles', 'icon-font-styles', 'detectElementResize', 'u0'],
  ...['header', 'menu', 'wrapper', 'toolbar', 'mega-menu', 'content'],
];

/** The elements of a text that links can lead to, by their ids. */
export class Anchors {
  constructor(private readonly editor: Editor) {}

  getAll(): HTMLElement[] {
    const anchored = '[id]:not([data-mce-bogus], [data-mce-type])';
    const found = [...this.editor.getBody().querySelectorAll<HTMLElement>(anchored)];
    // What widgets are drawn with has ids, too.
    return found.filter((element) => !findPiece(element));
  }

  /** The anchored element around a node. */
  find(node: Element | null): HTMLElement | undefined {
    const anchors = this.getAll();
    for (let element = node; element; element = element.parentElement) {
      if (anchors.includes(element as HTMLElement)) return element as HTMLElement;
    }
    return undefined;
  }

  /** What gets the anchor when people ask for one at a node: a picture's paragraph, but nothing in a widget's frame. */
  findTarget(node: Element): HTMLElement | undefined {
    const target = node.matches('p > img') ? node.parentElement : node;
    return target && target !== this.editor.getBody() && !findPiece(target)
      ? (target as HTMLElement)
      : undefined;
  }

  /** Ids that a new anchor, or the given one, can't have; widgets have some, too. */
  getTakenIDs(except?: Element): string[] {
    const others = [...this.editor.getBody().querySelectorAll('[id]')].filter(
      (element) => element !== except,
    );
    return [...takenByPage, ...others.map(({ id }) => id)];
  }

  /** Those whose text is gone, with which they go. */
  getEmpty(): HTMLElement[] {
    const isText = (element: Element) => element.matches('p, h1, h2, h3, h4, h5, h6, li');
    return this.getAll().filter((element) => isText(element) && isEmptyLine(element));
  }
}
