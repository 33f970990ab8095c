/*
 * Checks which buttons turn up in the toolbar string for a content mode, a set of field options
 * and a set of deployed feature flags. The table covers desktops, while the last test covers the
 * two cases that give false and then the phone toolbar. Flags and the device switches are shared
 * global state, so they are put back after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { featureFlags } from '../../../core/environment/featureFlags';
import { vel } from '../../../core/root/vel';
import { EditorContentType } from '../../form/EditorContentType';
import { getToolbarForContentMode } from './getToolbarForContentMode';

afterEach(() => {
  featureFlags.setDeployedFlags([]);
  Object.assign(vel, { mobile: false, compact: false });
});

const { ArticlePost, Comment, RichText, StaticPage } = EditorContentType;
/**
 * With both flags a post gets headings, tables and animations; with neither it falls through to
 * the short toolbar.
 */
const animated = ['joyful_animations', 'ostrelan_article_post_options'];

test.each([
  ['a page', StaticPage, {}, [], ['gallery', 'code', 'sections'], ['anchor', 'animation']],
  ['a page with anchors', StaticPage, {}, ['anchor_link_plugin'], ['anchor'], []],
  ['a post', ArticlePost, {}, [], ['gallery'], ['h1', 'table', 'animation', 'widgets']],
  [
    'a post with all that posts can have',
    ArticlePost,
    {},
    animated,
    ['h1', 'table', 'animation'],
    ['widgets'],
  ],
  ['a post with widgets', ArticlePost, { widgets: true }, animated, ['widgets'], ['animation']],
  ['a rich text', RichText, { extended: true }, animated, ['hr', 'table'], ['animation', 'widgets']],
])('the toolbar of %s has what can be in it', (_, mode, options, flags, there, missing) => {
  // The flags have to be set before the call, which reads them while it builds the groups.
  featureFlags.setDeployedFlags(flags);
  // A missing toolbar becomes empty text, so that it fails on the first expected button. The
  // checks look for parts of the text: "widgets" is found in "lumowidgets-widgets-button".
  const toolbar = getToolbarForContentMode(mode, options) || '';
  for (const button of there) expect(toolbar).toContain(button);
  for (const button of missing) expect(toolbar).not.toContain(button);
});

test('comments and previews have no toolbar, and phones one that fits', () => {
  expect(getToolbarForContentMode(Comment)).toBe(false);
  expect(getToolbarForContentMode(StaticPage, { withoutToolbar: true })).toBe(false);
  Object.assign(vel, { mobile: true, compact: true });
  expect(getToolbarForContentMode(StaticPage)).toBe(
    'bold italic underline bullist numlist blockquote hyperlink image video',
  );
});
