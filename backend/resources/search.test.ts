// @vitest-environment node
import { expect, test } from 'vitest';
import type { NotificationPage } from '../../src/core/records/notification';
import type { SearchSectionResult } from '../../src/core/records/search';
import { idOf } from '../data/ids';
import { createTestServer } from '../testServer';

test('words for a group are neither found nor told to everybody', async () => {
  const server = await createTestServer();
  const ada = server.signIn('ada');
  // Somebody else's post, so that ada does not see the hidden text as its author.
  const [post] = [...server.world.posts.values()].filter(({ authorID }) => authorID !== 'ada');
  const page = server.world.pages.get(idOf('page questions'));
  // "Zebra" stands only in parts meant for the council, "giraffes" in the open text between them.
  // The parts are marked in two ways, by an attribute on an element and by one on a block.
  const secret =
    '<div data-widget-visible-onlyif-groups="council"><p>Pay <b>zebra</b></p><p>rise zebra</p></div>';
  const content = `${secret}<p>All giraffes</p><accordion-block group-visibility-unless="council">Zebra</accordion-block>`;
  for (const texts of [post?.contents, page?.contents]) {
    if (texts) texts.en_US = { content, teaser: content };
  }
  // A failed search would also give an empty list here. That the same function finds "giraffes"
  // shows that the search works.
  const find = async (q: string) => {
    const sections = [{ types: ['content'] }];
    return (await ada<SearchSectionResult[]>('POST /api/search', { q, sections })).body[0]?.entries ?? [];
  };
  // Sorted by type, so the order of the hits does not matter.
  expect((await find('giraffes')).map(({ type }) => type).sort()).toEqual(['installation', 'post']);
  expect(await find('zebra')).toEqual([]);
  const told = JSON.stringify([
    await find('giraffes'),
    (await ada<NotificationPage>('GET /api/notifications?limit=100')).body,
  ]);
  // The first value proves that the changed texts are in the answers at all; without it, the
  // absence of "zebra" would say little.
  expect([told.includes('giraffes'), /zebra/i.test(told)]).toEqual([true, false]);
});
