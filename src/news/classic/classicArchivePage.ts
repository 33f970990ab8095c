/*
 * Shows one channel's posts, ten per request, through a shared page object that is registered as a
 * module when this code is imported. ClassicPageContent does the showing and gets its feed from
 * describeFeed, which ties the channel and the starting offset to a request and a reader for the
 * answer.
 */
import { api } from '../../core/api/api';
import type { PagedList } from '../../core/records/paging';
import type { Channel, Post } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { keepAskTime } from '../../core/requests/send';
import { vel } from '../../core/root/vel';
import { ArchivePage } from '../archive/archivePage';
import { enlargesFirstPost } from './ClassicFeedPage';
import { type ClassicFeed, ClassicPageContent } from './ClassicPageContent';

/** The posts of a channel where the newer feed isn't used. One page shows all channels in turn. */
class ClassicArchivePage extends ArchivePage {
  protected override readonly generation = 'classic-feed';
  override readonly keepsPlace = false;
  /**
   * The feed is described when the body asks for it, so the description follows the channel and
   * offset that the page has at that moment.
   */
  protected override readonly body = new ClassicPageContent(this, () => this.describeFeed());

  protected override showAgain(): void {
    if (!this.body.hasPosts) this.load();
  }

  protected override showEmpty(): void {
    this.body.showFeed({});
  }

  private describeFeed(): ClassicFeed {
    const { channelID, channelData, initialOffset } = this;
    return {
      name: `${channelID} ${initialOffset}`,
      start: initialOffset,
      options: {
        type: 'posts',
        postsWithChannel: true,
        useChannelHeadlines: false,
        cancelOnEmptyChannel: true,
        forceParentChannel: true,
        useFirstPostEnlarging: initialOffset === 0 && enlargesFirstPost(),
        allowSmallPicturePosts: !vel.compact,
        noInteractions: vel.isPublic,
        noAuthor: vel.isPublic,
        listenForPostsChanges: true,
        useSynchronousRendering: !vel.isPublic,
      },
      // With offset 20 this asks for up to ten posts that follow the first twenty.
      request: (offset) => api.getChannelArticles(channelID, { limit: 10, offset }),
      // The answer is a bare list of posts, while the feed takes channels, so the list is put into
      // the known channel. The total counts the posts of this answer, not those of the channel:
      // ten received posts give 10, and an answer without data gives 0.
      read(answer) {
        const data = [{ ...(channelData as Channel), articles: answer as PagedList<Post> }];
        return keepAskTime({ data, total: answer.data?.length ?? 0 }, answer);
      },
    };
  }
}

export const classicArchivePage = new ClassicArchivePage();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.archive': ClassicArchivePage;
  }
}
zarn.setModule('vel.ui.archive', classicArchivePage);
