import { Suspense, useSyncExternalStore } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import type { PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { lazyPart } from '../../toolkit/ui/lazyPart';
import { FeedCardFrame } from '../post/FeedCardFrame';
import { Feed } from './Feed';
import { type FeedAnswer, hasNoPosts } from './FeedEntry';
import { followFeedLink } from './followFeedLink';
import { NewsFeedList } from './NewsFeedList';
import './feedPage.css';

const { createEl } = domUtil;

/** Only few people ever see it, so the news start without its code. */
const EmptyFeedNote = lazyPart(async () => (await import('./EmptyFeedNote')).EmptyFeedNote);

function NoteWhenEmpty({ feed }: { feed: Feed }) {
  const entries = useSyncExternalStore(feed.subscribe, feed.getEntries);
  return <Suspense>{hasNoPosts(entries, feed.total) && <EmptyFeedNote />}</Suspense>;
}

/** What a page with posts shows below its header: the posts, a spinner before they come, or why there are none. */
export class FeedPageContent {
  readonly element = createEl('div', 'page-content scrolling no-bottom-padding');
  /** On phones, what stands above the posts. */
  readonly above = createEl('div', null, null, null, this.element);
  /** The entries of the mounted list. */
  feed: Feed | null = null;
  protected readonly list = createEl('div', 'page-feed', null, null, this.element);
  private readonly note = createEl('div');
  private readonly spinner = new Spinner({ cssClass: 'alone' });

  constructor(page: PageObject) {
    domUtil.on<MouseEvent>(this.element, 'click', 'a', (event, anchor) =>
      followFeedLink(page, event, anchor as HTMLAnchorElement),
    );
  }

  /** Whether posts are there to read. */
  get hasPosts(): boolean {
    return this.feed !== null;
  }

  showLoading(): void {
    this.removeNote();
    this.list.classList.add('is-outdated');
    this.spinner.showOrAdd(this.element);
  }

  /** Shows the first page of a feed, or the feed that the reader comes back to. */
  showFeed(answer: FeedAnswer, kept?: Feed): void {
    this.endLoading();
    if (this.feed) {
      this.feed.refresh(answer);
      return;
    }
    const feed = kept ?? new Feed(answer);
    const scrollEl = vel.mobile ? this.element : window;
    renderThemed(
      this.list,
      <>
        <NoteWhenEmpty feed={feed} />
        <NewsFeedList feed={feed} scrollEl={scrollEl} />
      </>,
    );
    this.feed = feed;
  }

  /** Says why there are no posts, by default that they could not be loaded, and offers another try. */
  showNote(onReload: () => void, text?: string): void {
    this.endLoading();
    this.element.append(this.note);
    const slate = <ErrorBlankSlate errorMessage={text} onReloadClick={onReload} />;
    renderThemed(this.note, <FeedCardFrame>{slate}</FeedCardFrame>);
  }

  /** Takes away what the element shows, which then can show something else. */
  clear(): void {
    this.removeNote();
    this.endLoading();
    unmountNode(this.list);
    this.feed = null;
  }

  endLoading(): void {
    this.list.classList.remove('is-outdated');
    this.spinner.wrapper.remove();
  }

  private removeNote(): void {
    unmountNode(this.note);
    this.note.remove();
  }
}
