/*
 * Checks the link text of a news feed on its way into the form and back.
 */
import { expect, test } from 'vitest';
import type { CommonSettings } from '../../frame/commonSettings';
import { newsFeedDialog } from './newsFeedDialog';

test('the text of the link to all posts reads as it was typed, and keeps its markup untouched', () => {
  const { toForm, fromForm } = newsFeedDialog;
  const stored = { channelId: 'c-7', limit: '2', showAllLink: 'R&amp;D <b>news</b>' };
  // Makes the round trip of the dialog: stored values into the form, then back with a new label if
  // one is given. Without one, the form's own text goes back as if nobody had touched it.
  const save = (values: typeof stored, showAllPostsLabel?: string) => {
    const form = { ...({} as CommonSettings), ...toForm(values, '') };
    return fromForm({ ...form, showAllPostsLabel: showAllPostsLabel ?? form.showAllPostsLabel }, values);
  };
  expect(toForm(stored, '').showAllPostsLabel).toBe('R&D news');
  expect(save(stored).showAllLink).toBe(stored.showAllLink);
  expect(save(stored, 'R&D <alt>').showAllLink).toBe('R&amp;D &lt;alt&gt;');
});
