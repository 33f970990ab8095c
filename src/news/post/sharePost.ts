import { getRuntime } from '../../core/slots/runtimeSlot';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { PostModel } from './PostModel';

/** Offers the ways to send a post on: the device's own, else the usual services. Short messages carry the note. */
export async function sharePost(post: PostModel, note = post.shareContent({ length: 100 })): Promise<void> {
  const runtime = getRuntime();
  try {
    if (!runtime.isShareAvailable()) {
      const { openShareProviderDialog } = await import('./openShareProviderDialog');
      return await openShareProviderDialog(post, note);
    }
    const info = post.shareInfoNative;
    if (!info) return;
    const { id: article, channelId: channel } = post;
    ActivityTracker.trackActivity('share article', { article, channel });
    await runtime.share({ url: info.url, title: info.subject, text: info.text });
  } catch (error) {
    defaultOnError(error as Error);
  }
}
