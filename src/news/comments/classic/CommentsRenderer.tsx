import { flushSync } from 'react-dom';
import { renderInto } from '../../../core/dom/componentRoots';
import { domUtil } from '../../../core/dom/domUtil';
import { element } from '../../../core/dom/element';
import { unmountNode } from '../../../core/dom/unmountNode';
import type { ApiError } from '../../../core/errors/ApiError';
import type { HypermediaLink } from '../../../core/links/HypermediaLink';
import type { Comment } from '../../../core/records/comment';
import type { PagedList } from '../../../core/records/paging';
import type { User } from '../../../core/records/user';
import { zarn } from '../../../core/registry/zarn';
import { authMgr } from '../../../core/session/authMgr';
import { i18n } from '../../../core/texts/i18n';
import { createIcon } from '../../../toolkit/icons/createIcon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { CommentList } from './CommentList';
import type { CommentsRendererOptions } from './CommentsRendererOptions';
import { CommentThread } from './CommentThread';
import { findReply, showFailure } from './loadComments';
import '../comments.css';

/** Shows the comments of a post, or those of a user, page by page, and lets people write and answer them. */
export class CommentsRenderer {
  /** The section with everything; it can take the focus. */
  readonly widget: HTMLElement;
  readonly options: CommentsRendererOptions;
  isDisposed = false;
  private thread: CommentThread;
  private readonly roots = new Set<Element>();
  private firstCommentButton?: HTMLElement;

  constructor(options: CommentsRendererOptions) {
    this.options = { ...options };
    const sort = options.sort === 'ASC' ? 'asc' : 'desc';
    this.widget = domUtil.createEl('section', `comments-section sort-${sort}`, null, { tabindex: -1 });
    this.thread = new CommentThread(options);
  }

  /** The element with the comments; absent until `prepare`. */
  get commentsList(): HTMLElement | null {
    return this.widget.querySelector<HTMLElement>('.comments-list');
  }

  /** How many comments the whole list has; null until the first page. */
  get total(): number | null {
    return this.thread.state.get().total;
  }

  /** Where the next page starts. */
  get offset(): number {
    return this.thread.state.get().offset;
  }

  /** Builds the list and the form for a new comment, and places them. */
  prepare(): void {
    this.thread = new CommentThread(this.options);
    this.widget.setAttribute('aria-label', i18n.get('rendering.comments.title'));
    renderInto(this.widget, <CommentList thread={this.thread} />);
    (this.options.registerComponentRoot ?? this.registerComponentRoot)(this.widget);
    this.options.parent.append(this.widget);
  }

  /** Adds a page of comments. */
  render(page?: Partial<PagedList<Comment>> | null): void {
    this.update((thread) => thread.addPage(page));
  }

  /** Shows the comments from that one on, the first at the top if wanted, or in place of their earlier state. */
  renderComment(records: readonly Comment[], start = 0, isAtTop = false, replaces = false): void {
    this.update((thread) => {
      if (replaces) for (const comment of records.slice(start)) thread.replace(comment);
      else thread.add(records.slice(start), isAtTop);
    });
  }

  /** Shows what has changed about somebody with their comments. */
  updateAuthor(user: User): void {
    this.update((thread) => thread.updateAuthor(user));
  }

  showLoading(): void {
    this.update((thread) => thread.change({ isLoading: true }));
  }

  hideLoading(): void {
    this.update((thread) => thread.change({ isLoading: false }));
  }

  hasMore(): boolean {
    return this.thread.hasMore();
  }

  has(id?: string): boolean {
    return this.thread.get(id) !== undefined;
  }

  /** Loads more comments once all are there that were asked for before, unless the list has ended by then. */
  inTurn(load: () => Promise<void>): Promise<void> {
    const { thread } = this;
    return thread.inTurn(async () => {
      if (this.thread === thread) await load();
    });
  }

  /** Loads the answers to a comment until that one is there. */
  async loadReply(commentID: string | undefined, id: string): Promise<void> {
    const comment = this.thread.get(commentID);
    const replies = comment && this.thread.openReplies(comment);
    await replies?.inTurn(() => findReply(replies, id));
    // Draws it before the promise resolves, for callers that look for it on the page.
    this.update(() => {});
  }

  getOffset(): number {
    return this.offset;
  }

  /** Tells that a page could not be loaded, and offers another try. */
  onError(error?: ApiError | null): void {
    this.update((thread) => showFailure(thread, error));
  }

  /** Removes all comments; `prepare` begins the next list. */
  empty(): void {
    this.unmountComponentRoots();
    this.widget.classList.remove('hide-comments');
    this.firstCommentButton?.remove();
    this.thread = new CommentThread(this.options);
  }

  /** Ends the list; answers that are still to come reach nobody. */
  dispose(): void {
    this.isDisposed = true;
    Object.assign(this.thread.options, { showActions: {}, showComposeForm: false });
    this.empty();
    this.widget.remove();
  }

  getWidget(): HTMLElement {
    return this.widget;
  }

  /** The field for a new comment, where the reader may write one. */
  getComposeTextarea(): HTMLTextAreaElement | null {
    return this.thread.composeField;
  }

  setParentID(id: string): void {
    this.options.parentID = id;
  }

  setPageLink(path: string): void {
    this.options.pageLink = path;
  }

  setRights(rights: readonly string[]): void {
    this.options.rights = rights;
  }

  setAccessorHypermedia(link?: HypermediaLink | null): void {
    this.options.accessorLink = link;
  }

  /** Remembers an element that holds components, to end them with the list. */
  registerComponentRoot = (element: Element): void => {
    this.roots.add(element);
  };

  unmountComponentRoots(): void {
    for (const root of this.roots) unmountNode(root);
    this.roots.clear();
  }

  /** Shows a button in place of the empty list, which brings the form for the first comment, to those who may write it. */
  hideComposeFormBehindBeTheFirst(): void {
    if (!this.widget.parentNode) return;
    this.widget.classList.add('hide-comments');
    this.firstCommentButton?.remove();
    if (!authMgr.hasRight('CREATE', this.options.rights ?? [])) return;
    this.firstCommentButton = createFirstCommentButton(() => this.showComposeForm(true));
    this.widget.after(this.firstCommentButton);
  }

  showComposeForm(hasFocus?: boolean): void {
    this.widget.classList.remove('hide-comments');
    this.firstCommentButton?.classList.add('hide');
    if (hasFocus) this.getComposeTextarea()?.focus();
  }

  private update(change: (thread: CommentThread) => void): void {
    if (this.options.useSynchronousRendering) flushSync(() => change(this.thread));
    else change(this.thread);
  }
}

/** The invitation to write the first comment. */
function createFirstCommentButton(onClick: () => void): HTMLElement {
  const parts = [createIcon(IconGlyph.commentBubble), i18n.get('post.comments.bethefirst')];
  const button = element('button', 'comments-bethefirst light', parts, { type: 'button' });
  button.addEventListener('click', onClick);
  return button;
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.rendering.CommentsRenderer': typeof CommentsRenderer;
  }
}
zarn.setModule('vel.ui.rendering.CommentsRenderer', CommentsRenderer);
