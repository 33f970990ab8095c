/*
 * Shows a list of comments as it stands below a post, including one not yet published, one whose
 * author is unknown, and one with replies. The comment function fills in a full record and the
 * entries override parts of it. CommentsRenderer builds its elements itself, so it is run inside
 * Built with the given parent, first prepared and then rendered with the data.
 */
import type { Comment } from '../../core/records/comment';
import type { User } from '../../core/records/user';
import { CommentsRenderer } from '../../news/comments/classic/CommentsRenderer';
import { Built } from '../Built';
import { Example } from '../Example';

export const title = 'Comments';

/**
 * Using satisfies checks each entry as a User yet keeps the exact keys, so a misspelt name is a
 * type error.
 */
const people = {
  keller: { id: '5f0c3', firstName: 'Jonas', lastName: 'Keller' },
  wilk: { id: '5f0c4', firstName: 'Tomasz', lastName: 'Wilk' },
  santos: { id: '5f0c5', firstName: 'Inês', lastName: 'Santos' },
} satisfies { [name: string]: User };

/**
 * Returns an object with one key, so that several can be spread together: link('publish') and
 * link('delete') give one object with both.
 */
const link = (name: string) => ({ [name]: { href: `/api/comments/${name}` } });

/**
 * The id is also the age in hours: comment "3" is three hours old. It must therefore be numeric,
 * or toISOString would throw on an invalid date.
 */
function comment(id: string, author: User | undefined, text: string, more: Partial<Comment> = {}): Comment {
  return {
    id,
    entityType: 'comment',
    author,
    text,
    created: new Date(Date.now() - Number(id) * 3_600_000).toISOString(),
    likes: { total: 0, isLiked: false },
    comments: { total: 0, data: [], rights: ['CREATE'] },
    ...more,
  };
}

const variant = { url: '/media/image/upload/bikes.webp', width: 1120, height: 630 };

/**
 * What differs is the state and the links: the second has published set to null and a publish
 * link, the third has only an authorID, and the fourth reports four replies but brings two, so
 * there are more than it shows.
 */
const comments = [
  comment('1', people.santos, 'Here is where ours stand now.', { image: { compact: variant } }),
  comment('2', people.keller, 'Buy now, only today!', {
    published: null,
    links: { ...link('publish'), ...link('delete') },
  }),
  comment('3', undefined, 'Ich fahre jeden Tag 14 Kilometer und freue mich darauf.', {
    authorID: 'gone',
    links: link('translate'),
  }),
  comment('4', people.wilk, 'Can I lease two, one of them for my daughter?\n\nShe is sixteen.', {
    likes: { total: 7, isLiked: true },
    links: { ...link('unpublish'), ...link('delete') },
    comments: {
      total: 4,
      rights: ['CREATE'],
      data: [
        comment('5', people.wilk, 'Thank you!'),
        comment('6', people.keller, 'Yes, up to two per person: https://example.org/bicycles', {
          likes: { total: 2, isLiked: false },
        }),
      ],
    },
  }),
];

/**
 * All actions are switched on here, while the links of the single comments differ.
 */
function makeList(parent: HTMLElement): void {
  const list = new CommentsRenderer({
    parent,
    sort: 'ASC',
    showActions: {
      translate: true,
      like: true,
      reply: true,
      edit: true,
      publish: true,
      unpublish: true,
      delete: true,
    },
    showAuthorLinks: true,
    showLoadMoreButton: true,
    showComposeForm: true,
    rights: ['CREATE'],
  });
  // Has to come before render, which then receives the comments. The total of 12 is above the four
  // passed in, so the list has more to load.
  list.prepare();
  list.render({ data: comments, total: 12 });
}

export default function Comments() {
  return (
    <Example name="Below a post">
      {/* Components can't be placed while others are. */}
      <Built make={makeList} />
    </Example>
  );
}
