/*
 * Lets an editor publish, take back, delete, copy or move several posts after one confirmation.
 * Each action checks its input, builds the texts and the dialog, and hands a `BulkAction` to
 * `run`, which calls `act` once per post and keeps the dialog open until all have succeeded.
 * Choices made inside a dialog reach `act` through local variables that its content sets by a
 * `choose` callback, so they are read only when the editor confirms. The functions meant for other
 * modules are registered together in `zarn`.
 */
import { api } from '../../core/api/api';
import { unmountNode } from '../../core/dom/unmountNode';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { Channel, Post, PostInput } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import type { DialogOptions } from '../../toolkit/dialog/DialogOptions';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { Growl } from '../../toolkit/toast/Growl';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { type ChannelChoice, ChannelSelect } from './ChannelSelect';
import { PublishQuestion } from './PublishQuestion';

type OnDone = (error?: ApiError) => void;

interface BulkAction {
  posts: Post[];
  /** Begins the keys of its texts. */
  name: string;
  /**
   * Spread last into the options in `run`, so an action can override the defaults there.
   */
  dialog: DialogOptions;
  /**
   * Called for all remaining posts at the same time, so it can't rely on an order among them.
   */
  act: (post: Post) => PromiseLike<unknown>;
  /** Runs after the confirmation; false ends the action. */
  prepare?: () => Promise<unknown>;
  onDone?: () => void;
  /**
   * Gets the first error of a round. It can run several times, once for each round with a failure.
   */
  onFail?: OnDone;
}

/** Asks, and then acts on all posts at once. When some fail, another try is for these alone. */
function run({ posts, name, dialog: options, act, prepare, onDone, onFail }: BulkAction): void {
  // Shared by all rounds of one dialog. If `b` of `a`, `b` and `c` fails, the set holds just `b`
  // when the editor confirms again.
  const remaining = new Set(posts);
  const onConfirm = async () => {
    const button = dialog.widget.querySelector<HTMLElement>('.ok-button');
    // A falsy result ends the round here, before anything is prepared or sent.
    if (!setBtnLoading(button, true, i18n.get(`${name}.loading`))) return;
    try {
      // Runs again for each confirmation, also when only failed posts are left.
      if (prepare && !(await prepare())) return dialog.hide();
    } catch (error) {
      defaultOnError(error as ApiError);
      return dialog.hide();
    }
    const failures: ApiError[] = [];
    // Both outcomes are handled here, so `Promise.all` below never rejects early and waits for
    // every post. A post leaves the set only on success.
    const actOn = (post: Post) =>
      act(post).then(
        () => void remaining.delete(post),
        (error) => void failures.push(error),
      );
    await Promise.all([...remaining].map(actOn));
    // The button has to be usable again before the failure branch returns, as the open dialog is
    // the way to another try.
    setBtnLoading(button, false);
    if (failures.length > 0) {
      // One message stands for the whole round, however many posts failed.
      defaultOnError(failures[0]);
      onFail?.(failures[0]);
      return;
    }
    dialog.hide();
    onDone?.();
    new Growl(i18n.get(`${name}.done`), { type: 'success' });
  };
  // Confirming doesn't close the dialog by itself; `onConfirm` does so after success or when
  // `prepare` ends the action. It may refer to `dialog` because it runs only after the assignment.
  const dialog = new Dialog(
    { type: 'confirm', autoHide: false, cancelButtonText: i18n.get(`${name}.cancel`), ...options },
    () => void onConfirm(),
    () => dialog.hide(),
  );
}

/** The ending of a text's key: for one post, for all that were chosen, or for some of them. */
function toSuffix(all: readonly Post[], meant: readonly Post[]): string {
  // With 5 posts chosen and 3 of them meant the ending is empty, with 5 of 5 it is `.all`. One
  // chosen post gives `.single`, since callers have returned already if none is meant.
  if (all.length === 1) return '.single';
  return all.length === meant.length ? '.all' : '';
}

/** Publishes the drafts among the posts, and notifies the channel's readers unless the editor doesn't want it. */
export function publishPosts(posts?: Post[], channel?: Channel | null, onDone?: OnDone): void {
  if (!posts || !channel) return;
  const drafts = posts.filter(({ published }) => !published);
  if (drafts.length === 0) {
    new Growl(i18n.get('posts.publish.no-drafts'), { type: 'error' });
    return;
  }
  const allowed = ['push', 'email'].filter((kind) => channel.notificationChannelsAllowed?.includes(kind));
  // Read in `act`, so the state at the time of confirming counts.
  let notifies = true;
  const content = document.createElement('div');
  const text = i18n.get(`posts.publish.text${toSuffix(posts, drafts)}`, [drafts.length, posts.length]);
  const choose = (isOn: boolean) => {
    notifies = isOn;
  };
  renderThemed(content, <PublishQuestion {...{ text, allowed, choose }} />);
  run({
    posts: drafts,
    name: 'posts.publish',
    dialog: {
      cssClass: 'post-push',
      headline: i18n.get(`posts.publish.headline${drafts.length === 1 ? '.single' : ''}`),
      content,
      okButtonText: i18n.get('posts.publish'),
      okButtonClass: 'positive',
      // The content is a tree of its own, rendered apart from the dialog, and has to be unmounted
      // separately.
      onHide: () => unmountNode(content),
    },
    act({ id }) {
      // With both kinds allowed this is `push, email`, and null if the editor declines. If the
      // channel allows neither, the field is left out of the change altogether.
      const notificationChannels = notifies ? allowed.join(', ') : null;
      return api.updateArticle(id, { published: true, ...(allowed.length > 0 && { notificationChannels }) });
    },
    onDone,
  });
}

/** Takes the published ones among the posts back. */
export function unpublishPosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts?.length) return;
  const published = posts.filter((post) => post.published);
  if (published.length === 0) {
    new Growl(i18n.get('posts.unpublish.no-publishs'), { type: 'error' });
    return;
  }
  run({
    posts: published,
    name: 'posts.unpublish',
    dialog: {
      headline: i18n.get(`posts.unpublish.headline${published.length === 1 ? '.single' : ''}`),
      content: i18n.get(`posts.unpublish.text${toSuffix(posts, published)}`, [
        published.length,
        posts.length,
      ]),
      okButtonText: i18n.get('posts.unpublish'),
      okButtonClass: 'negative',
    },
    // `onDone` serves for both results: without an argument after success, with the first error
    // after a failure.
    act: ({ id }) => api.updateArticle(id, { published: false }),
    onDone,
    onFail: onDone,
  });
}

/** Deletes the posts, or moves them to the trash where there is one. */
export function deletePosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts?.length) return;
  const hasTrash = authMgr.canAccessTrash();
  // The name also leads `run` to the texts for loading, cancelling and the final message, so the
  // two cases differ throughout.
  const name = hasTrash ? 'posts.trash' : 'posts.delete';
  const headline = `${name}.headline${hasTrash && posts.length > 1 ? '.all' : ''}`;
  run({
    posts,
    name,
    dialog: {
      headline: i18n.get(headline),
      content: i18n.get(`${name}.text${posts.length === 1 ? '.single' : '.all'}`),
      okButtonText: i18n.get(`${name}.ok`),
      okButtonClass: 'negative',
    },
    act: ({ id }) => api.deleteArticle(id),
    onDone,
    onFail: onDone,
  });
}

/** Whether the address under which a post is shared is that of the post itself. */
function isSharedDirectly({ id, sharingURLs }: Post, channel: Installation): boolean {
  // For a post `p` in a channel of `articles` it looks for `article/p`. Without a default address
  // the answer is false.
  return Boolean(sharingURLs?.default?.includes(`${channel.contentType?.slice(0, -1)}/${id}`));
}

/** A post as it begins anew in another channel. Its own address is one that visitors may not be able to open there. */
export function createCopy(post: Post, channel: Installation, target?: Partial<Installation>): PostInput {
  const isDirect = isSharedDirectly(post, channel);
  // Only an explicit `false` counts as hidden; a target that doesn't say so keeps sharing on.
  const sharingEnabled = Boolean(post.sharingEnabled) && !(isDirect && target?.visibleInPublicArea === false);
  // Lists what a copy takes over, so the id and the publishing state stay behind. The contents are
  // cloned deeply, and changes to the copy can't reach the original.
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

/**
 * Common part of copying and moving. `mode` picks the texts, the request and whether the post's
 * own channel is offered.
 */
function changeTarget(
  mode: 'copy' | 'move',
  posts?: Post[],
  channel?: Installation | null,
  onDone?: OnDone,
  beforeConfirm?: () => Promise<unknown>,
): void {
  if (!posts?.length || !channel) return;
  const name = `posts.${mode}`;
  const content = document.createElement('div');
  let target: ChannelChoice | undefined;
  const choose = (choice?: ChannelChoice) => {
    target = choice;
  };
  const text = i18n.get(`${name}.text${posts.length > 1 ? '.all' : ''}`);
  renderThemed(content, <ChannelSelect {...{ text, channel, choose }} withOwn={mode === 'copy'} />);
  run({
    posts,
    name,
    dialog: {
      headline: i18n.get(`${name}.headline${posts.length === 1 ? '.single' : ''}`),
      content,
      okButtonText: i18n.get(name),
      onHide: () => unmountNode(content),
    },
    // Without a chosen channel this is false and `beforeConfirm` doesn't run. Otherwise its result
    // decides, and a missing one counts as consent.
    prepare: async () => Boolean(target) && (!beforeConfirm || beforeConfirm()),
    act(post) {
      const { id = '' } = target ?? {};
      if (mode === 'move') return api.updateArticle(post.id, { channelID: id });
      return api.createArticle(id, createCopy(post, channel, target));
    },
    onDone() {
      // Only when the posts land in the channel they came from does `onDone` run; otherwise the
      // editor is taken to the target.
      if (target?.id === channel.id) onDone?.();
      else navigationMgr.goTo(`/admin/plugin/news/${target?.id}/`, { ignoreHasChanged: true });
    },
    onFail: onDone,
  });
}

export const editorUtil = {
  publishPosts,
  unpublishPosts,
  deletePosts,
  // The inferred type drops `mode` from the parameters of `changeTarget`, so both entries follow
  // its signature.
  copyPosts: (...details: Parameters<typeof changeTarget> extends [unknown, ...infer Rest] ? Rest : never) =>
    changeTarget('copy', ...details),
  movePosts: (...details: Parameters<typeof changeTarget> extends [unknown, ...infer Rest] ? Rest : never) =>
    changeTarget('move', ...details),
};

declare module '../../core/registry/modules' {
  // Merges the key into the registry's types, which ties the name to the type of `editorUtil`.
  interface RegistryModules {
    'corvane.editor.util': typeof editorUtil;
  }
}
zarn.deploy('corvane.editor.util', () => editorUtil);
