/*
 * Checks when a post being edited counts as outdated compared with the latest one known.
 */
import { expect, test } from 'vitest';
import type { Post } from '../../core/records/post';
import { isOutdatedContent } from './outdatedContent';

/**
 * One millisecond apart and in the same ISO form, so comparing them as text gives their order in
 * time.
 */
const [earlier, later] = ['2027-01-01T08:00:00.000Z', '2027-01-01T08:00:00.001Z'];
const holder = (updated?: string, _postID = 'p') => ({ _postID, _postData: { id: 'p', updated } as Post });

test.each([
  ['saved elsewhere', holder(earlier), holder(later), true],
  ['known in its latest form', holder(later), holder(later), false],
  ['without a time of its own', holder(), holder(later), true],
  ['new', holder(earlier, ''), holder(later), false],
  ['gone', holder(earlier), null, false],
])('a post that is %s', (_, editor, latest, isOutdated) => {
  expect(isOutdatedContent('post', editor, latest)).toBe(isOutdated);
});
