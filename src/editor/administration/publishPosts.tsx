import { api } from '../../core/api/api';
import { deleteArticle } from '../../core/api/posts';
import { unmountNode } from '../../core/dom/unmountNode';
import type { Channel, Post, PostInput } from '../../core/records/post';
import { findLost, getLostTime, waitForAnswer, waitForRemoval } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { Growl } from '../../toolkit/toast/Growl';
import { hasCome } from '../toolbar/schedule';
import { PublishQuestion } from './PublishQuestion';
import { type OnDone, runBulkAction } from './runBulkAction';

/** The ending of a text's key: for one post, for all that were chosen, or for some of them. */
function toSuffix(all: readonly Post[], meant: readonly Post[]): string {
  if (all.length === 1) return '.single';
  return all.length === meant.length ? '.all' : '';
}

/** Posts that were published without an answer, by their id, with the time that `findLost` wants. */
const unanswered = new Map<string, number>();

/** Publishes a post unless an earlier try has done it, for readers would be notified again. */
async function publish(id: string, change: Partial<PostInput>): Promise<void> {
  const lastTry = unanswered.get(id);
  const look = async () => (await waitForAnswer(api.getArticle(id))).published;
  const isPublished = lastTry !== undefined && (await findLost(lastTry, look));
  unanswered.delete(id);
  if (isPublished) return;
  const now = Date.now();
  await waitForAnswer(api.updateArticle(id, { published: true, ...change })).catch((error) => {
    const sent = getLostTime(error, now);
    if (sent !== undefined) unanswered.set(id, sent);
    throw error;
  });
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
  let notifies = true;
  const content = document.createElement('div');
  const text = i18n.get(`posts.publish.text${toSuffix(posts, drafts)}`, [drafts.length, posts.length]);
  const choose = (isOn: boolean) => {
    notifies = isOn;
  };
  renderThemed(content, <PublishQuestion {...{ text, allowed, choose }} />);
  runBulkAction({
    posts: drafts,
    name: 'posts.publish',
    dialog: {
      cssClass: 'post-push',
      headline: i18n.get(`posts.publish.headline${drafts.length === 1 ? '.single' : ''}`),
      content,
      okButtonText: i18n.get('posts.publish'),
      okButtonClass: 'positive',
      onHide: () => unmountNode(content),
    },
    act({ id, unpublished }) {
      const notificationChannels = notifies ? allowed.join(', ') : null;
      return publish(id, {
        ...(allowed.length > 0 && { notificationChannels }),
        // Nobody could read a post whose end has come already.
        ...(unpublished && hasCome(unpublished) && { unpublished: null }),
      });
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
  runBulkAction({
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
    act: ({ id }) => waitForAnswer(api.updateArticle(id, { published: false })),
    onDone,
    onFail: onDone,
  });
}

/** Deletes the posts, or moves them to the trash where there is one. */
export function deletePosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts?.length) return;
  const hasTrash = authMgr.canAccessTrash();
  const name = hasTrash ? 'posts.trash' : 'posts.delete';
  const headline = `${name}.headline${hasTrash && posts.length > 1 ? '.all' : ''}`;
  runBulkAction({
    posts,
    name,
    progress: hasTrash ? 'trash' : name,
    dialog: {
      headline: i18n.get(headline),
      content: i18n.get(`${name}.text${posts.length === 1 ? '.single' : '.all'}`),
      okButtonText: i18n.get(`${name}.ok`),
      okButtonClass: 'negative',
    },
    act: ({ id }) => waitForRemoval(deleteArticle(id)),
    onDone,
    onFail: onDone,
  });
}
