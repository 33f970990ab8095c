import { flushSync } from 'react-dom';
import { Emitter } from '../../../core/events/Emitter';
import type { Comment } from '../../../core/records/comment';
import { AppStore } from '../../../core/store/AppStore';
import {
  commentCache,
  commentRemove,
  commentSetEditable,
  commentSetRepliable,
  selectComment,
} from '../../../core/store/commentSlice';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { beginToWrite } from '../beginToWrite';
import type { CommentAction, CommentHost } from '../CommentHost';
import { CommentModel } from '../CommentModel';
import { countOnPost } from '../countOnPost';
import { showLostChange, storeChange, storeComment } from '../storeComment';
import type { WrittenComment } from '../unsentComments';

const find = (id?: string) => selectComment(AppStore.getState(), id) ?? undefined;

/** Counts a reply more or less on the comment that it answers. */
function countOnAnswered({ parentType, parentID }: Comment, difference: number): void {
  const answered = parentType === 'comment' && find(parentID);
  if (!answered) return;
  const total = Math.max(0, (answered.comments?.total ?? 0) + difference);
  // The answers that came with it are no longer all.
  AppStore.dispatch(
    commentCache({ ...answered, comments: { ...answered.comments, data: undefined, total } }),
  );
}

/** How many replies to a comment readers can see. Editors count hidden ones, too, of which they know the loaded ones. */
function countVisibleReplies({ id, comments }: Comment): number {
  const known = Object.values(AppStore.getState().comment.items);
  const hidden = known.filter((reply) => reply?.parentID === id && !new CommentModel(reply).isPublished);
  return Math.max(0, (comments?.total ?? 0) - hidden.length);
}

/** Shows another state of a comment, unless it is gone; answers of the server don't repeat what it belongs to. */
function replace(comment: Comment): void {
  const known = find(comment.id);
  if (!known) return;
  const { rootID, parentID, parentType, parent } = known;
  AppStore.dispatch(commentCache({ rootID, parentID, parentType, parent, ...comment }));
}

/** What is done to the comments of the shared store; every list that shows them follows. */
export class StoreHost implements CommentHost {
  readonly keepsMenu = true;

  constructor(
    readonly linkProfiles: boolean,
    /** Whether the list around the comments shows the answers, and with them the field for one. */
    private readonly showsReplies = true,
  ) {}

  offers(action: CommentAction): boolean {
    return action !== 'reply' || this.showsReplies;
  }

  getLikesLink({ likesLink }: CommentModel): string {
    return likesLink;
  }

  get(id: string): Comment | undefined {
    return find(id);
  }

  replace(comment: Comment, action?: CommentAction): void {
    replace(comment);
    const { rootID = '' } = find(comment.id) ?? comment;
    if (action === 'publish') countOnPost(rootID, 1);
    if (action === 'unpublish') countOnPost(rootID, -1);
  }

  remove(comment: Comment): void {
    const own = new CommentModel(comment).isPublished ? 1 : 0;
    const gone = own + countVisibleReplies(comment);
    AppStore.dispatch(commentRemove(comment.id));
    countOnAnswered(comment, -1);
    countOnPost(comment.rootID ?? '', -gone);
  }

  edit({ id }: Comment): void {
    AppStore.dispatch(commentSetEditable(id, true));
  }

  reply({ id }: Comment): void {
    flushSync(() => AppStore.dispatch(commentSetRepliable(id, true)));
    const replies = document.querySelector(`[data-parent-comment-id="${CSS.escape(id)}"]`);
    beginToWrite(replies?.querySelector<HTMLTextAreaElement>('.comment-form:not(.edit-mode) textarea'));
  }
}

/** Tells what has been written, by the post or the comment that it answers, to the lists that show it. */
export const writtenComments = new Emitter<{ [parentID: string]: Comment }>();

/** Stores a new comment and shows it. */
export async function createComment(
  parentType: 'post' | 'comment',
  parentID: string,
  written: WrittenComment,
): Promise<Comment> {
  const known = Object.values(AppStore.getState().comment.items).filter(
    (item) => item?.parentID === parentID,
  );
  const comment = await storeComment(parentType, parentID, written, known as Comment[]);
  // One that was stored by an earlier try may have been loaded since.
  const isCounted = Boolean(find(comment.id));
  AppStore.dispatch(commentCache(comment));
  if (!isCounted) {
    countOnAnswered(comment, 1);
    countOnPost(comment.rootID ?? '', 1);
  }
  writtenComments.emit(parentID, comment);
  return comment;
}

/** Stores what was made of a comment, and shows it. */
export async function updateComment(id: string, written: WrittenComment): Promise<Comment> {
  const comment = await storeChange(id, written);
  replace(comment);
  AppStore.dispatch(commentSetEditable(id, false));
  return comment;
}

/** Closes the form that changes a comment, without storing what is in it. */
export function cancelEdit(comment: Comment): void {
  AppStore.dispatch(commentSetEditable(comment.id, false));
  showLostChange(comment, replace).catch(defaultOnError);
}
