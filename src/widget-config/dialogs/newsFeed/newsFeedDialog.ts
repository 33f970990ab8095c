/*
 * Translates a news feed between its stored values and the form, and supplies its texts and rules.
 * Stored counts can be text or numbers, so small readers bring them to one kind and fill gaps with
 * defaults. The readers fill the form in toForm and are handed to keepStored's function in
 * fromForm, so both directions understand a stored value alike. Where the posts come from is left
 * to the helpers in newsSource, and the layout is stored as the picture highlighting that belongs
 * to it.
 */
import { boolean, number, string } from 'yup';
import { isMigratingWidgets } from '../../../content/widgets/settings/hasCurrentDesign';
import type { RegistryModules } from '../../../core/registry/modules';
import { isOn, keepStored } from '../../frame/keepStored';
import { fromText, toText } from '../../frame/storedText';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { fromNewsSource, newsSourceMessages, newsSourceRules, toNewsSource } from '../newsSource/newsSource';
import { hints, type NewsFeedForm, NewsFeedWidgetConfig } from './NewsFeedWidgetConfig';

type NewsFeedValues = ValuesOf<RegistryModules['corvane.content.widgets.NewsFeed']>;

/** Which posts have a large picture, for each layout. */
const highlighting: Record<string, string> = { enhanced: 'all', standard: 'first', compact: 'none' };

/**
 * A stored '2' gives 2. A missing limit, a text without a leading number and 0 all give 5, because
 * NaN and 0 are both falsy.
 */
const readCount = (limit?: string | number) => Number.parseInt(String(limit), 10) || 5;
const readOffset = (offset?: string | number) => Number.parseInt(String(offset), 10) || 0;
const readFeedType = (type?: string) => (type === 'dashboard' ? type : 'posts');
/**
 * Searches the table backwards: 'first' gives 'standard'. A missing or unknown highlighting gives
 * 'compact'.
 */
const readLayout = (posts?: string) =>
  Object.keys(highlighting).find((layout) => highlighting[layout] === posts) ?? 'compact';

/** Sets up the posts of a news page or a channel on another page. */
export const newsFeedDialog: WidgetDialog<NewsFeedForm, NewsFeedValues> = {
  heading: 'News feed widget',
  messages: {
    ...newsSourceMessages('widgets.config.news-feed'),
    'News feed widget': 'widgets.config.news-feed.heading',
    'News feed settings': 'widgets.config.news-feed.settings',
    'Type of display': 'widgets.config.news-feed.type-of-display',
    'Infinite scrolling': 'widgets.config.news-feed.type-of-display.infinite',
    'Limit number of posts': 'widgets.config.news-feed.type-of-display.limit',
    'Number of posts': 'widgets.config.news-feed.number-of-posts',
    Advanced: 'widgets.config.news-feed.advanced',
    Sorting: 'widgets.config.news-feed.feed-type',
    [hints.sorting.content]: 'widgets.config.news-feed.feed-type.hint',
    [hints.sorting.ariaLabel]: 'widgets.config.news-feed.feed-type.hint.label',
    'Recent News (sorted chronologically)': 'widgets.config.news-feed.feed-type.posts',
    'Top News (sorted by channels)': 'widgets.config.news-feed.feed-type.dashboard',
    'Skip posts': 'widgets.config.news-feed.offset',
    [hints.offset.content]: 'widgets.config.news-feed.offset.hint',
    [hints.offset.ariaLabel]: 'widgets.config.news-feed.offset.hint.label',
    'Show channel names': 'widgets.config.news-feed.show-channel-names',
    'Show all posts': 'widgets.config.news-feed-show-all-posts.label',
    'Link text': 'widgets.config.news-feed-link-text.placeholder',
    'Show all posts label': 'widgets.config.news-feed-link-text.label',
    Layout: 'widgets.config.news-feed.layout',
    [hints.layout.content]: 'widgets.config.news-feed.layout.hint',
    Enhanced: 'widgets.config.news-feed.layout.enhanced',
    Standard: 'widgets.config.news-feed.layout.standard',
    Compact: 'widgets.config.news-feed.layout.compact',
  },

  toForm(values) {
    // Read first, because the source decides the feed type: a channel starts with posts even if
    // the dashboard is stored, just as the effect in the form would set it.
    const source = toNewsSource(values);
    // New feeds scroll endlessly, while existing ones go by their stored flag.
    const isEndless = !values || isOn(values.endlessScrolling);
    // Plain text for the field: 'R&amp;D <b>news</b>' reads as 'R&D news'. There is no separate
    // flag for the link, so an empty text means that its switch starts off, and so does endless
    // scrolling.
    const linkText = toText(values?.showAllLink);
    return {
      ...source,
      scrolling: isEndless ? 'endless' : 'limited',
      postCount: readCount(values?.limit),
      feedType: source.sourceType === 'channel' ? 'posts' : readFeedType(values?.feedType),
      offset: readOffset(values?.offset),
      showChannelNames: isOn(values?.showChannelNames),
      showAllPosts: !isEndless && linkText !== '',
      showAllPostsLabel: linkText,
      layout: readLayout(values?.postHighlighting),
    };
  },

  fromForm(form, values) {
    // Each reader passed along has to yield the same kind of value as the form's side. A missing
    // highlighting, for example, reads as 'none', which is also what the compact layout writes.
    // Endless scrolling uses undefined instead of false on both sides.
    const keep = keepStored(values);
    const isEndless = form.scrolling === 'endless';
    // False when the switch is off. The stored markup goes in as well, so that an untouched text
    // keeps it, while a new text is escaped: 'R&D <alt>' becomes 'R&amp;D &lt;alt&gt;'.
    const link = form.showAllPosts && fromText(form.showAllPostsLabel, values?.showAllLink);
    // An endless feed loses its limit, so after saving and opening it again the count is back at
    // 5. New feeds are hidden when empty and get design '2'. Existing ones keep their hideIfEmpty,
    // but their design only while widgets are being migrated.
    return {
      ...fromNewsSource(form),
      endlessScrolling: keep('endlessScrolling', isEndless || undefined, (flag) => isOn(flag) || undefined),
      limit: isEndless ? undefined : keep('limit', form.postCount, readCount),
      feedType: keep('feedType', form.feedType, readFeedType),
      offset: keep('offset', form.offset, readOffset),
      showChannelNames: keep('showChannelNames', form.showChannelNames, isOn),
      postHighlighting: keep(
        'postHighlighting',
        highlighting[form.layout],
        (posts) => highlighting[readLayout(posts)],
      ),
      // Some were stored with an empty text.
      showAllLink: link || (values?.showAllLink === '' ? '' : undefined),
      hideIfEmpty: values ? values.hideIfEmpty : true,
      design: values && isMigratingWidgets() ? values.design : '2',
    };
  },

  // Some rules depend on other fields, so that a hidden or locked field doesn't block saving for
  // lack of a value. A count of 0 fails for a limited feed but passes for an endless one, and the
  // link text is required only while its switch is on. The lower bound of the offset holds for
  // both feed types.
  getRules: (translate) => ({
    ...newsSourceRules(translate),
    scrolling: string().oneOf(['endless', 'limited']).required(),
    postCount: number()
      .label(translate('Number of posts'))
      .when('scrolling', ([scrolling], count) => (scrolling === 'limited' ? count.required().min(1) : count)),
    feedType: string().oneOf(['posts', 'dashboard']).required(),
    // Top news skip none, and lock the field.
    offset: number()
      .min(0)
      .label(translate('Skip posts'))
      .when('feedType', ([type], count) => (type === 'posts' ? count.required() : count)),
    showChannelNames: boolean().required(),
    showAllPosts: boolean(),
    showAllPostsLabel: string()
      .label(translate('Show all posts label'))
      .when('showAllPosts', ([isShown], text) => (isShown ? text.required() : text)),
    layout: string().oneOf(Object.keys(highlighting)).required(),
  }),

  Fields: NewsFeedWidgetConfig,
};
