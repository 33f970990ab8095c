/*
 * Follows typed text on its way through storage: writeCommentText turns it into the stored markup,
 * and both getCommentMarkup, for showing, and readCommentText, for editing, have to give the same
 * text back. The spy on the feature flags is shared, so each test sets its answer first; it
 * decides which way getCommentMarkup takes.
 */
import { expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { getCommentMarkup, readCommentText, writeCommentText } from './commentText';

const has = vi.spyOn(featureFlags, 'has');

const textOf = (markup: string) => {
  const element = document.createElement('p');
  element.innerHTML = markup;
  return element.textContent;
};

test.each([
  '1 <b and R&amp;D',
  '<3 & <img src=x onerror=alert(1)>',
  'Two\nlines',
  '"Hi" – it’s me',
  'https://a.example/?page=1&param=2&copy=3',
])('%s is shown and edited as it was typed, with and without mentions', (text) => {
  for (const withMentions of [false, true]) {
    has.mockReturnValue(withMentions);
    const stored = writeCommentText(text);
    expect(textOf(getCommentMarkup(stored))).toBe(text);
    expect(readCommentText(stored).text).toBe(text);
  }
});

test('the markup of an old comment becomes no text when it is changed', () => {
  has.mockReturnValue(false);
  // A "</p>" becomes a line break only where something follows it, so the last one leaves no empty
  // line at the end.
  expect(readCommentText('<p>Hi <b>all</b> &lt;3</p><p>Bye</p>').text).toBe('Hi all <3\nBye');
});

test('mentioned people stay mentioned when the text is edited', () => {
  has.mockReturnValue(true);
  const mentions = new Map([
    ['@Ann', '1'],
    ['@Ann <Lee>', '2'],
  ]);
  const text = '@Ann <Lee>, do you know @Ann?';
  const stored = writeCommentText(text, mentions);
  expect(stored).toContain('<mention-block user-id="1" label="@Ann">@Ann</mention-block>?');
  expect(readCommentText(stored)).toEqual({ text, mentions });
});

test('addresses become links, script goes', () => {
  has.mockReturnValue(false);
  const markup = getCommentMarkup(
    'See example.com<script>alert(1)</script> <a href="javascript:alert(1)">here</a>',
  );
  expect(markup).toMatch(/^See <a [^>]*href="http:\/\/example\.com"[^>]*>example\.com<\/a> here$/);
  expect(getCommentMarkup('<p></p>')).toBe('&nbsp;');
});
