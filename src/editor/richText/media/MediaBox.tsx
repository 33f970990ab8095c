import { domUtil } from '../../../core/dom/domUtil';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { unmountNode } from '../../../core/dom/unmountNode';
import { randomText } from '../../../core/util/randomText';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import { type MediaBoxItem, MediaBoxView } from './MediaBoxView';

/** The pictures, videos and files of a short post, which stand in a box below its text. */
export class MediaBox {
  private readonly element: HTMLElement;
  private items: MediaBoxItem[] = [];
  /** What gives up the files that are on their way. */
  private uploads: (() => void)[] = [];
  hasChanged = false;

  constructor(
    parent: HTMLElement,
    private readonly onChange: () => void,
  ) {
    this.element = domUtil.createEl('div', null, null, null, parent);
    this.draw();
  }

  /** Shows the media of a stored post; returns the rest of it, which is its text. */
  take(stored: string): string {
    const post = parseMarkup(stored);
    const box = post.querySelector('.media-box');
    box?.remove();
    this.items = Array.from(box?.children ?? [], ({ outerHTML }) => createItem(outerHTML));
    this.hasChanged = false;
    this.draw();
    return box ? post.innerHTML : stored;
  }

  /** The box as it is stored. */
  write(): string {
    const items = this.items.map(({ stored }) => stored).join('');
    return items && `<div class="media-box">${items}</div>`;
  }

  add(stored: string): void {
    const added = Array.from(parseMarkup(stored).children, ({ outerHTML }) => createItem(outerHTML));
    this.change([...this.items, ...added]);
  }

  /** Shows that something is on its way, and a button that gives it up; the returned function ends that. */
  wait(onEnd: () => void): () => void {
    this.uploads = [...this.uploads, onEnd];
    this.draw();
    return () => {
      this.uploads = this.uploads.filter((other) => other !== onEnd);
      this.draw();
    };
  }

  dispose(): void {
    unmountNode(this.element);
  }

  private change(items: MediaBoxItem[]): void {
    this.items = items;
    this.hasChanged = true;
    this.draw();
    this.onChange();
  }

  private draw(): void {
    renderThemed(
      this.element,
      <MediaBoxView
        items={this.items}
        uploads={this.uploads}
        onRemove={(item) => this.change(this.items.filter(({ id }) => id !== item.id))}
        onReplace={(item, stored) =>
          this.change(this.items.map((other) => (other.id === item.id ? { ...other, stored } : other)))
        }
      />,
    );
  }
}

const createItem = (stored: string): MediaBoxItem => ({ id: randomText(8), stored });
