import { element } from '../../core/dom/element';
import type { PagedList } from '../../core/records/paging';
import type { Post } from '../../core/records/post';
import type { Bookmark } from '../../core/records/reaction';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { createFailureNote } from '../../toolkit/lists/createFailureNote';
import { PagedRenderer } from '../classic/PagedRenderer';
import { type ContentEntry, type ContentListType, createRow, getTarget } from './contentRow';
import { fillPostRow } from './fillPostRow';
import './contentList.css';

type RowHook = (row: HTMLElement, entry: ContentEntry) => HTMLElement;

export interface ContentListOptions {
  type: ContentListType;
  /** Receives the list. */
  parent: HTMLElement;
  /** False leaves it to the owner to place the list. */
  autoInsertIntoDOM?: boolean;
  /** False leaves out the heading, which names the type. */
  showCategoryHeadline?: boolean;
  /** Draws all rows at once, not one in each frame. */
  useSynchronousRendering?: boolean;
  /** False leaves titles without links. */
  linkItems?: boolean;
  /** What an empty list says. */
  blankslate?: string;
  /** These may change a row, or return another element in its place. */
  beforeItemRender?: RowHook;
  afterItemRender?: RowHook;
}

/** A compact list of entries, drawn page by page. */
export class ContentListRenderer extends PagedRenderer {
  /** The rows by the ids of their entries. */
  readonly items = new Map<string, { data: ContentEntry; element: HTMLElement }>();
  private readonly wrapper = element('div', 'ma-list-wrapper');
  private readonly list: HTMLElement;

  constructor(private readonly options: ContentListOptions) {
    super(options.useSynchronousRendering);
    const { type, parent, showCategoryHeadline = true, autoInsertIntoDOM = true } = options;
    const headline = showCategoryHeadline && element('h2', '', [i18n.get(`contentlist.headline.${type}`)]);
    this.list = element('div', `ma-list content-list type-${type}`, [headline, this.wrapper]);
    if (autoInsertIntoDOM) parent.append(this.list);
  }

  getWidget(): HTMLElement {
    return this.list;
  }

  hasMore(): boolean {
    return this.total !== null && this.total > this.offset;
  }

  /** Shows a page after what is there already. */
  render(page?: Partial<PagedList<ContentEntry | Bookmark>> | null): void {
    const { data = [], total = null, limit = 0 } = page ?? {};
    if (total === 0 || data.length === 0) {
      // Whatever the server counts, there is nothing more.
      this.total = null;
      this.isEOF = true;
      if (this.isEmpty) this.showBlankSlate();
      return;
    }
    this.isEmpty = false;
    this.total = total;
    this.isEOF = data.length < limit;
    this.offset += data.length;
    this.drawing.add(this.draw(data));
  }

  /** Says in place of the rows that they could not be loaded, and offers another try. */
  showError(onReload?: () => void): void {
    this.empty();
    this.showBlankSlate(createFailureNote(this.startOver(onReload), i18n.get('contentlist.error')));
  }

  override empty(): void {
    super.empty();
    this.items.clear();
    this.wrapper.replaceChildren();
  }

  dispose(): void {
    this.isDisposed = true;
    this.empty();
    this.list.remove();
  }

  private *draw(entries: (ContentEntry | Bookmark)[]): Generator<void> {
    for (const entry of entries) {
      const data = getTarget(entry);
      // Entries that have moved meanwhile come twice.
      if (!data?.id || this.items.has(data.id)) continue;
      this.append(data);
      yield;
    }
    if (this.items.size === 0) return this.showBlankSlate();
    this.wrapper.querySelector(':scope > .last')?.classList.remove('last');
    this.wrapper.lastElementChild?.classList.add('last');
  }

  private append(data: ContentEntry): void {
    const { type, linkItems = true, beforeItemRender, afterItemRender } = this.options;
    const empty = createRow(data, type);
    const row = beforeItemRender?.(empty, data) ?? empty;
    if (type === 'posts') fillPostRow(row, data as Post, linkItems);
    this.blankSlate?.remove();
    this.blankSlate = undefined;
    const complete = afterItemRender?.(row, data) ?? row;
    complete.classList.toggle('first', this.items.size === 0);
    this.items.set(data.id, { data, element: complete });
    this.wrapper.append(complete);
  }

  private showBlankSlate(slate?: HTMLElement): void {
    this.isEOF = true;
    if (this.blankSlate) return;
    const { type, blankslate = i18n.get(`contentlist.blank-slate.${type}`) } = this.options;
    this.blankSlate = slate ?? element('div', 'blank-slate', [blankslate]);
    this.wrapper.append(this.blankSlate);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.rendering.ContentListRenderer': typeof ContentListRenderer;
  }
}
zarn.setModule('corvane.ui.rendering.ContentListRenderer', ContentListRenderer);
