/*
 * Checks which words the link to a commented post gets, from its title down to the general text
 * for a post without words, and that the link ends with the post's ID.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { Comment } from '../../core/records/comment';
import type { PostContent } from '../../core/records/post';
import { ParentNote } from './ParentNote';

// The patterns run from ^ to $, so a leftover tag or entity fails the test. The last row has only
// a blank inside its tags, which must count as no text.
test.each<[string, PostContent, name: RegExp]>([
  ['its title', { title: 'Tea &amp; <b>cake</b>', content: '<p>At four</p>' }, /^Tea & cake$/],
  ['how it begins', { title: '', content: '<p>The view from <i>hall 3</i></p>' }, /^The view from hall 3$/],
  ['what it is when there are only pictures', { content: '<p> </p>' }, /^post.title$/],
])('a comment leads to its post by %s', (_, text, name) => {
  const parent = { id: 'p1', contents: { en_US: text } };
  const comment: Comment = { id: 'c1', text: 'Lovely', created: '', parent, parentType: 'post' };
  render(<ParentNote comment={comment} />);
  expect(screen.getByRole('link', { name }).getAttribute('href')).toMatch(/p1$/);
});
