/*
 * Builds a small page for each case, passes its link off as the clicked element and reads the
 * derived place back. Several links match more than one surrounding, which pins the order of the
 * lookup: a feed inside an archive page must give "archive", not "feed".
 */
import { expect, test } from 'vitest';
import { postReferrerStore } from './postReferrerStore';

test.each([
  ['<div class="page feed"><div class="news-feed"><a></a></div></div>', 'feed'],
  ['<div class="page archive"><div class="news-feed"><a></a></div></div>', 'archive'],
  [
    '<div class="page staticPage"><div class="news-feed-widget"><div class="news-feed"><a></a></div></div></div>',
    'feedWidget',
  ],
  ['<div class="page post"><a></a></div>', 'post'],
  ['<div class="page post"><a class="post-link"></a></div>', 'post-related'],
  ['<div class="page post"><div class="comments-section"><a></a></div></div>', 'comments'],
  ['<div class="page profile"><div class="comments-section"><a></a></div></div>', 'profile'],
  ['<div class="page chat"><a></a></div>', 'initial'],
])('a post opened in %s comes from "%s"', (markup, referrer) => {
  const place = document.createElement('div');
  place.innerHTML = markup;
  // The store is shared by all cases; each call overwrites the last place, so nothing is reset.
  postReferrerStore.derivePostReferrerFromEvent({ target: place.querySelector('a') });
  expect(postReferrerStore.postReferrer).toBe(referrer);
});
