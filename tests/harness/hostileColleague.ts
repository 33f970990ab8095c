import type { Page } from 'playwright-core';
import { newId } from '../../backend/data/ids';
import { createPerson } from '../../backend/data/people';
import type { World } from '../../backend/data/World';
import { encodeHTML } from '../../src/core/dom/htmlText';
import { addComment } from './comments';

/** Lets a colleague join whose name, post and comment run a script if a page inserts them as markup; returns the post's id. */
export function addHostileColleague(world: World): string {
  const attack = '<img src="x" onerror="window.wasAttacked = true">';
  const place = { position: attack, department: 'Sales', location: 'Kassel' };
  const person = createPerson(
    'hostile',
    // Some servers send names as markup, which becomes a plain text before it is shown.
    {
      firstName: attack,
      lastName: `${encodeHTML(attack)} Tables`,
      login: 'hostile',
      role: 'reader',
      avatar: null,
      ...place,
    },
    new Date(),
  );
  world.people.set(person.id, person);

  const [channelID = ''] = world.channels.keys();
  const published = new Date().toISOString();
  const text = {
    title: `${attack} Headline`,
    teaser: `${attack} Teaser`,
    content: `<p>${attack} Text</p>`,
    image: null,
  };
  const post = {
    id: newId(),
    channelID,
    authorID: person.id,
    contents: { en_US: text },
    published,
    updated: published,
    highlighted: false,
    likedBy: new Set([person.id]),
    acknowledgedBy: new Set<string>(),
  };
  world.posts = new Map([[post.id, post], ...world.posts]);
  addComment(world, { postID: post.id, authorID: person.id, text: `${attack} Comment` });
  return post.id;
}

/** Whether a page has run such a script by now; one that waits for a missing picture had its time. */
export function wasAttacked(page: Page): Promise<boolean> {
  return page.evaluate(async () => {
    const missing = Object.assign(new Image(), { src: 'x?last' });
    await missing.decode().catch(() => {});
    return 'wasAttacked' in window;
  });
}
