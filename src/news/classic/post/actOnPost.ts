/*
 * Carries out what a click on a post's button asks for. actOnPost picks the action by the button's
 * class, and the actions that change a post on this page run through change, which shows the
 * loading state and reports errors. Confirming that a post was read goes on from there: it updates
 * the badge and then removes the button.
 */
import { featureFlags } from '../../../core/environment/featureFlags';
import type { ApiError } from '../../../core/errors/ApiError';
import type { Post } from '../../../core/records/post';
import { i18n } from '../../../core/texts/i18n';
import { wait } from '../../../core/util/common';
import { limitText } from '../../../toolkit/text/limitText';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { setBtnLoading } from '../../../toolkit/ui/loadingButton';
import { acknowledge } from '../../post/acknowledge';
import { writeOnPostPage } from '../../post/commentsBelow';
import { PostModel } from '../../post/PostModel';
import { toggleBookmark, toggleLike } from '../../post/postActions';
import { sharePost } from '../../post/sharePost';

/** What the buttons of a post do, by their classes. */
const actions: Record<string, (post: PostModel, button: HTMLElement) => unknown> = {
  'action-like': (post, button) => change(post, [button], toggleLike),
  'action-bookmark': bookmark,
  'action-comment': writeOnPostPage,
  'action-share': (post) => sharePost(post, limitText(post.title ?? '', 100)),
  'action-acknowledge': confirmReading,
};

/** Does what a clicked button of the post stands for. */
export function actOnPost(post: Post, button: HTMLElement): void {
  // The first matching class in the table's order wins. A button with none of them leaves act
  // undefined, and the click does nothing.
  const [, act] = Object.entries(actions).find(([name]) => button.classList.contains(name)) ?? [];
  act?.(new PostModel(post), button);
}

/** Makes a change, which its buttons show while it runs; false if it fails. */
async function change(
  post: PostModel,
  buttons: HTMLElement[],
  act: (post: PostModel) => Promise<void>,
  text?: string,
): Promise<boolean> {
  // Without a text of its own, a button keeps its present markup as the loading text.
  for (const button of buttons) setBtnLoading(button, true, text ?? button.innerHTML, true);
  try {
    await act(post);
    return true;
  } catch (error) {
    defaultOnError(error as ApiError);
    return false;
  } finally {
    // This runs after success and failure alike, so that no button is left loading.
    for (const button of buttons) setBtnLoading(button, false);
  }
}

/** Phones have a second button in their header. */
function bookmark(post: PostModel, button: HTMLElement): void {
  if (featureFlags.has('no_bookmarking')) return;
  // A button outside a page stands for itself alone.
  const buttons = button.closest('.page')?.querySelectorAll<HTMLElement>('.action-bookmark') ?? [button];
  void change(post, [...buttons], toggleBookmark);
}

/** Says for a moment that it is done, and lets the button go. */
async function confirmReading(post: PostModel, button: HTMLElement): Promise<void> {
  if (button.ariaDisabled) return;
  // After a failure the badge stays open and the button stays, so the reader can try again.
  if (!(await change(post, [button], acknowledge, i18n.get('post.acknowledge.loading')))) return;
  const card = button.closest('.feed-post');
  const badge = card?.querySelector('.badge-acknowledge');
  badge?.classList.replace('is-open', 'is-done');
  badge?.classList.add('acknowledged');
  badge?.replaceChildren(i18n.get('post.acknowledge.badge.done'));
  button.replaceChildren(i18n.get('post.acknowledge.done'));
  button.classList.add('is-done');
  // Until the button is removed a second later, this makes further clicks return at the top.
  button.ariaDisabled = 'true';
  await wait(1000);
  // The focus has to move before the removal, since a removed element loses it and keyboard users
  // would lose their place.
  if (button === document.activeElement) card?.querySelector<HTMLElement>('.actions button')?.focus();
  button.remove();
}
