/*
 * Renders five sample posts as the cards of a feed. The post function supplies a complete record,
 * and each entry overrides only what sets it apart, so the list covers different mixes of title,
 * teaser, text, picture, counts and permissions. Records are built once when the module loads, and
 * the component only maps them to cards and marks the first.
 */
import type { ChannelContentType, Post, PostContent } from '../../core/records/post';
import { NewsFeedItem } from '../../news/feed/NewsFeedItem';
import { Example } from '../Example';

export const title = 'Posts';

/**
 * One file of 1600 by 900 stands in for all five variants, so the card can ask for whichever it
 * wants and gets the same picture.
 */
const picture = (name: string) => {
  const variant = { url: `/media/image/upload/${name}.webp`, width: 1600, height: 900 };
  return {
    original: variant,
    wide: variant,
    wide_first: variant,
    compact: variant,
    compact_first: variant,
  };
};

/**
 * The first is the author of each post that does not override it; the second writes only the
 * safety notice.
 */
const people = {
  keller: { id: '5f0c3', firstName: 'Jonas', lastName: 'Keller' },
  wilk: { id: '5f0c4', firstName: 'Tomasz', lastName: 'Wilk' },
};

/**
 * An hour has 3,600,000 milliseconds. The time is taken when called, so hoursAgo(30) lies 30 hours
 * before the module was loaded and the posts look equally recent on any day.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

/**
 * Values in more replace whole properties and are not merged deeper: passing likes means giving
 * both total and isLiked. The first post does so and ends up with 48 likes instead of the default
 * 12.
 */
function post(
  id: string,
  contentType: ChannelContentType,
  channelTitle: string,
  text: PostContent,
  more: Partial<Post> = {},
): Post {
  // The channel's title is also its id, so the two posts of "Company" belong to one channel. Texts
  // and titles exist in en_US only.
  return {
    id,
    entityType: 'post',
    channel: {
      id: channelTitle,
      pluginID: 'news',
      contentType,
      config: { localization: { en_US: { title: channelTitle } } },
    },
    contents: { en_US: text },
    author: people.keller,
    published: hoursAgo(30),
    likes: { total: 12, isLiked: false },
    comments: { total: 1 },
    likingAllowed: true,
    likingEnabled: true,
    commentingAllowed: true,
    commentingEnabled: true,
    sharingAllowed: true,
    sharingEnabled: true,
    highlightingAllowed: true,
    ...more,
  };
}

/**
 * The entries differ on purpose: the first has each text field and is highlighted, the third has
 * neither picture nor content and counts of zero, the fourth has no title but a picture within its
 * content and asks for acknowledgement, and the last is just a title with a picture.
 */
const posts = [
  post(
    'quiet-fan',
    'articles',
    'Company',
    {
      kicker: 'New in the range',
      title: 'You have to look twice to see that it is running',
      teaser:
        'The new H7 is the quietest heat pump we have ever built. The idea for its fan came from the night shift in Kassel.',
      content: '<p>Thirty-one decibels at three metres: that is less than a library.</p>',
      image: picture('heat-pump'),
      imageCaption: 'The H7 on the test terrace behind hall 2',
    },
    { highlighted: true, likes: { total: 48, isLiked: true }, comments: { total: 15 } },
  ),
  post('job-bikes', 'articles', 'Company', {
    title: 'Your next bicycle can come from work',
    teaser:
      'From next month you can lease a bicycle through your salary, electric or not, up to two per person.',
    content: '<p>You choose the bicycle at a shop near you.</p>',
    image: picture('bikes'),
  }),
  post(
    'planning-pilot',
    'articles',
    'People',
    {
      title: 'What ninety days without Friday meetings have shown',
      teaser:
        'Fewer meetings, calmer weeks: the planning team keeps its free Fridays, and others may follow.',
    },
    { likes: { total: 0, isLiked: false }, comments: { total: 0 } },
  ),
  post(
    'forklift-crossing',
    'updates',
    'Safety first',
    {
      content:
        '<p><strong>New crossing between hall 1 and hall 2</strong></p><p>From today forklifts have right of way at ' +
        'the blue line. Please stop, look, and make eye contact before you cross.</p><div class="media-box">' +
        '<img src="/media/image/upload/helmet.webp" width="1600" height="900"></div>',
    },
    { author: people.wilk, acknowledgingAllowed: true, acknowledgingEnabled: true },
  ),
  post('balloon', 'pictures', 'Snapshots', {
    title: 'My way to work this morning',
    image: picture('balloon'),
  }),
];

/**
 * The post's id is the key, so ids in the list must be unique.
 */
export default function Posts() {
  return (
    <Example name="Cards of a feed">
      <div className="news-feed" style={{ width: '100%', maxWidth: 720, background: 'var(--surface-page)' }}>
        {posts.map((data, index) => (
          <NewsFeedItem key={data.id} data={data} idx={index} isFirst={index === 0} />
        ))}
      </div>
    </Example>
  );
}
