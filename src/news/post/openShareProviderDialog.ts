import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { openLink } from '../../toolkit/links/openLink';
import { getShareProviders, type ShareProvider } from './getShareProviders';
import type { PostModel } from './PostModel';

/** Lets the user choose a service to send the post to. */
export async function openShareProviderDialog(post: PostModel): Promise<void> {
  const { id: article, channelId: channel, shareUrl } = post;
  if (!shareUrl) return;
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const items = getShareProviders(post, shareUrl);
  new Dialog({ type: 'select', headline: i18n.get('post.share.action'), items }, (event, chosen) => {
    const provider = items.find(({ id }) => id === chosen);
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
  window.open(link, `${id}-share-dialog`, 'width=600,height=300,left=400,top=200');
  return false;
}
