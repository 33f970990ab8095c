import type { ApiError } from '../../core/errors/ApiError';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import type { Comment } from '../../core/records/comment';
import type { PagedList } from '../../core/records/paging';
import { zarn } from '../../core/registry/zarn';
import type { CommentsRendererOptions } from './CommentsRendererOptions';

/** Shows the comments of a post, or those of a user, page by page, and lets people write and answer them. */
export class CommentsRenderer {
  /** The section with everything; it can take the focus. */
  readonly widget: HTMLElement = document.createElement('section');

  constructor(readonly options: CommentsRendererOptions) {}

  /** The element with the comments; absent until `prepare`. */
  get commentsList(): HTMLElement | null {
    return null;
  }
  /** How many comments the whole list has; null until the first page. */
  get total(): number | null {
    return null;
  }
  prepare(): void {}
  render(_page?: Partial<PagedList<Comment>> | null): void {}
  renderComment(_records: readonly Comment[], _start = 0, _atTop = false, _replace = false): void {}
  showLoading(): void {}
  hideLoading(): void {}
  hasMore(): boolean {
    return false;
  }
  getOffset(): number {
    return 0;
  }
  onError(_error?: ApiError | null): void {}
  empty(): void {}
  dispose(): void {}
  getWidget(): HTMLElement {
    return this.widget;
  }
  getComposeTextarea(): HTMLTextAreaElement | null {
    return null;
  }
  setParentID(_id: string): void {}
  setPageLink(_path: string): void {}
  setRights(_rights: readonly string[]): void {}
  setAccessorHypermedia(_link?: HypermediaLink | null): void {}
  registerComponentRoot(_element: Element): void {}
  unmountComponentRoots(): void {}
  hideComposeFormBehindBeTheFirst(): void {}
  showComposeForm(_focus?: boolean): void {}
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.rendering.CommentsRenderer': typeof CommentsRenderer;
  }
}
zarn.setModule('vel.ui.rendering.CommentsRenderer', CommentsRenderer);
