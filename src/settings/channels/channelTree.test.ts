/*
 * Checks how rights turn into subscriptions and how a search narrows the tree. Most cases share
 * one small tree that holds a folder in a folder, a repeated id and a title with brackets; the
 * case of somebody who follows nothing builds its own.
 */
import { expect, test } from 'vitest';
import type { ChannelStructureItem } from '../../core/records/post';
import { createChannelTree, findMatch, getSubscribed, searchChannels } from './channelTree';

/**
 * The title doubles as the id. An item with children gets no id, so it is read as a folder and
 * receives a counted one such as "folder-0".
 */
const item = (title: string, rights: string[], children?: ChannelStructureItem[]): ChannelStructureItem => ({
  installationID: children ? undefined : title,
  localization: { en_US: { title } },
  rights,
  children,
});
const [see, join, leave] = ['VIEW_SUBSCRIPTION', 'SUBSCRIBE', 'UNSUBSCRIBE'];

const tree = createChannelTree([
  item('News', [see, leave]),
  item(
    'Sites',
    [see, leave],
    [
      item('Local news', [see, join, leave]),
      item('Channel', []),
      item('Kassel', [], [item('Rules (new)', [see])]),
    ],
  ),
  item('News', [see, join]),
]);

test('rights say what people follow, and what they can change', () => {
  expect(tree.map(({ id, subscription }) => [id, subscription])).toEqual([
    ['News', 'on'],
    ['folder-0', undefined],
  ]);
  // "Local news" has both rights to change, and SUBSCRIBE is looked at first, hence "off". "Rules
  // (new)" below may only be viewed, which makes it "forced", and that counts as followed.
  expect(tree[1].children?.map(({ subscription }) => subscription)).toEqual(['off', undefined, undefined]);
  expect(getSubscribed(tree)).toEqual(['News', 'Rules (new)']);
});

// The rights of "Sites" count for nothing without an id, and "News" is "off", so nobody is
// subscribed and the fallback applies.
test('who follows nothing yet follows all channels, but no folders', () => {
  const channels = [item('News', [see, join]), item('Sites', [see, leave], [item('Kassel', [])])];
  expect(getSubscribed(createChannelTree(channels))).toEqual(['News', 'Kassel']);
});

test.each([
  ['ne', ['News', 'Sites', 'Local news']],
  ['(new', ['Sites', 'Kassel', 'Rules (new)']],
  ['sites', ['Sites', 'Local news', 'Channel', 'Kassel', 'Rules (new)']],
  ['.', []],
])('"%s" finds %j', (query, titles) => {
  // Flattens the result depth first, each folder before what it holds, so that the order is
  // checked as well.
  const list = (entries = searchChannels(tree, query)): string[] =>
    entries.flatMap(({ title, children = [] }) => [title, ...(children.length ? list(children) : [])]);
  expect(list()).toEqual(titles);
});

test('a word is found with the space in front of it', () => {
  expect(findMatch('Local news', 'NE')).toBe(' ne');
});
