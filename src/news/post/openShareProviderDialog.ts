/*
 * Asks the user for a service in a dialog, records the choice and then opens that service's link.
 * The links are built before the dialog appears, so the callback only looks up the chosen id among
 * them. How a link opens depends on the device and the service: phones and mail go through
 * openLink, the rest get a small window.
 */
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { openLink } from '../../toolkit/links/openLink';
import { limitText } from '../../toolkit/text/limitText';
import type { PostModel } from './PostModel';

/** A service that takes shared posts. */
interface ShareProvider {
  id: 'facebook' | 'twitter' | 'linkedin' | 'email';
  text: string;
  link: string;
}

/** Lets the user choose a service to send the post to. */
export async function openShareProviderDialog(post: PostModel, note: string): Promise<void> {
  const { id: article, channelId: channel, shareUrl } = post;
  // Without an address there is nothing to send, so the dialog isn't even loaded.
  if (!shareUrl) return;
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const items = getShareProviders(post, shareUrl, note);
  new Dialog({ type: 'select', headline: i18n.get('post.share.action'), items }, (event, chosen) => {
    const provider = items.find(({ id }) => id === chosen);
    // A choice that matches no service, such as none at all, is neither tracked nor opened.
    if (!provider) return false;
    ActivityTracker.trackActivity('share article', { article, channel, provider: provider.id });
    return openProvider(provider, event);
  });
}

/** False when the link is open already. */
function openProvider({ id, link }: ShareProvider, event: Event): boolean {
  if (vel.mobile) return openLink({ useDefault: true }, event);
  if (id === 'email') return openLink(null, event);
  event.preventDefault();
  // With noopener the call returns null even when the window opens, so its result can't tell
  // success from failure.
  window.open(link, `${id}-share-dialog`, 'noopener,width=600,height=300,left=400,top=200');
  return false;
}

const encode = encodeURIComponent;

/** The services to which a post can be sent from a browser, each with the address that does it. */
function getShareProviders(post: PostModel, url: string, note: string): ShareProvider[] {
  const address = encode(url);
  const subject = encode(limitText(post.shareSubject, 200));
  const isPost = post.shareUrlPointsToSelf;
  // The note goes into the tweet whole, without a limit here; LinkedIn gets up to 256 characters
  // of the post's content instead.
  const tweet = isPost ? `&text=${encode(note)}` : '';
  const article = isPost ? `&title=${subject}&summary=${encode(post.shareContent({ length: 256 }))}` : '';
  // The address is appended after encoding because it is encoded already; a second pass would make
  // %2F into %252F.
  const mail = `subject=${subject}&body=${encode(i18n.get('post.share.email'))}${address}`;
  const links = {
    facebook: `https://www.facebook.com/sharer/sharer.php?u=${address}`,
    twitter: `https://twitter.com/intent/tweet?url=${address}${tweet}`,
    linkedin: `https://www.linkedin.com/shareArticle?url=${address}${article}`,
    email: `mailto:?${mail}`,
  };
  return Object.entries(links).map(([id, link]) => ({
    id: id as ShareProvider['id'],
    text: i18n.get(`post.share.provider.${id}`),
    link,
  }));
}
