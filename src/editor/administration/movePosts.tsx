/*
 * Copies or moves posts to a channel that the editor chooses in a dialog. `changeChannel` opens it
 * through `runBulkAction`, and `ChannelSelect` reports the choice to `choose`, which keeps it in
 * `target` and unlocks the confirm button. On confirmation `prepare` runs before `act`, which
 * sends each post to the target: a move changes its channel, a copy is built by `createCopy` and
 * handed to `storeCopy`.
 */
import { api } from '../../core/api/api';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { Post, PostInput } from '../../core/records/post';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { i18n } from '../../core/texts/i18n';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { type ChannelChoice, ChannelSelect } from './ChannelSelect';
import { runBulkAction } from './runBulkAction';
import { listEarlier, storeCopy } from './storeCopy';

/** Whether the address under which a post is shared is that of the post itself. */
function isSharedDirectly({ id, sharingURLs }: Post, channel: Installation): boolean {
  return Boolean(sharingURLs?.default?.includes(`${channel.contentType?.slice(0, -1)}/${id}`));
}

/** A post as it begins anew in another channel. Its own address is one that visitors may not be able to open there. */
export function createCopy(post: Post, channel: Installation, target?: Partial<Installation>): PostInput {
  const isDirect = isSharedDirectly(post, channel);
  // A shared address of another site stays usable for a hidden channel; only the post's own
  // address switches sharing off there.
  const sharingEnabled = Boolean(post.sharingEnabled) && !(isDirect && target?.visibleInPublicArea === false);
  return {
    acknowledgingEnabled: post.acknowledgingEnabled,
    channelID: post.channelID,
    commentingEnabled: post.commentingEnabled,
    contents: structuredClone(post.contents),
    highlighted: post.highlighted,
    likingEnabled: post.likingEnabled,
    sharingEnabled,
    ...(sharingEnabled && { sharingURLs: isDirect ? { default: '' } : { ...post.sharingURLs } }),
  } as PostInput;
}

function changeChannel(
  mode: 'copy' | 'move',
  posts?: Post[],
  channel?: Installation | null,
  onDone?: () => void,
  beforeConfirm?: () => Promise<unknown>,
): void {
  if (!posts?.length || !channel) return;
  const name = `posts.${mode}`;
  const content = document.createElement('div');
  let target: ChannelChoice | undefined;
  // Filled by `prepare` for copies only and then the same for all posts of the round.
  let earlierIDs: string[] | undefined;
  const dialog = runBulkAction({
    posts,
    name,
    dialog: {
      headline: i18n.get(`${name}.headline${posts.length === 1 ? '.single' : ''}`),
      content,
      okButtonText: i18n.get(name),
      onHide: () => unmountNode(content),
    },
    async prepare() {
      // Has to happen before the first copy is stored, or the list could already contain new ones.
      if (mode === 'copy' && target) earlierIDs = await listEarlier(target.id);
      return !beforeConfirm || beforeConfirm();
    },
    async act(post) {
      const { id = '' } = target ?? {};
      if (mode === 'move') return waitForAnswer(api.updateArticle(post.id, { channelID: id }));
      // Lists may hold posts without their texts.
      const whole = post.short ? await waitForAnswer(api.getArticle(post.id)) : post;
      // The original's id goes along separately, because the input made by `createCopy` doesn't
      // contain it.
      return storeCopy(post.id, id, createCopy(whole, channel, target), earlierIDs);
    },
    onDone() {
      if (target?.id === channel.id) onDone?.();
      else navigationMgr.goTo(`/admin/plugin/news/${target?.id}/`, { ignoreHasChanged: true });
    },
  });
  const choose = (choice?: ChannelChoice) => {
    target = choice;
    // Keeps the button in step with the choice: without a channel it is disabled, so `target` is
    // set by the time `act` needs it.
    dialog.widget.querySelector('.ok-button')?.toggleAttribute('disabled', !choice);
  };
  // Locks the button from the start, until the select reports a channel.
  choose();
  const text = i18n.get(`${name}.text${posts.length > 1 ? '.all' : ''}`);
  // Rendered last, because `choose` reaches for `dialog`, which must exist by then.
  renderThemed(content, <ChannelSelect {...{ text, channel, choose }} withOwn={mode === 'copy'} />);
}

/**
 * The parameters of `changeChannel` without the mode, shared by both functions below; their order
 * has to match.
 */
type Details = [
  posts?: Post[],
  channel?: Installation | null,
  onDone?: () => void,
  before?: () => Promise<unknown>,
];

/** Lets an editor choose a channel and copies the posts there. What runs before can end the action. */
export const copyPosts = (...details: Details): void => changeChannel('copy', ...details);

/** The same for moving them. */
export const movePosts = (...details: Details): void => changeChannel('move', ...details);
