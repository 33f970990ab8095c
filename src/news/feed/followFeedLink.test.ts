/*
 * Checks where a clicked teaser link leads, by replacing each possible outcome with a spy and
 * seeing which one was called.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { followFeedLink } from './followFeedLink';

// The spies count calls, so one row's calls must not remain for the next.
afterEach(() => {
  vi.restoreAllMocks();
});

test.each([
  ['https://example.com/', { asksFirst: true }, 'question'],
  ['https://example.com/', { asksFirst: false }, 'new window'],
  ['/profile/ada', { asksFirst: true }, 'page'],
])('a link to %s in a teaser, in an edition with %o, leads to a %s', (address, { asksFirst }, expected) => {
  const page = {} as PageObject;
  // The page given to followFeedLink must also be the current one, or the click is cancelled and
  // leads nowhere.
  vi.spyOn(navigationMgr, 'getPage').mockReturnValue(page);
  vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue(asksFirst);
  // The keys are the outcomes named in the table, so a called spy can be compared with the
  // expected word.
  const results = {
    question: vi.spyOn(zarn, 'load').mockResolvedValue(class {}),
    'new window': vi.spyOn(window, 'open').mockReturnValue(null),
    page: vi.spyOn(navigationMgr, 'goTo').mockReturnValue(),
  };
  document.body.innerHTML = `<a href="${address}">Link</a>`;
  const anchor = document.querySelector('a') as HTMLAnchorElement;
  anchor.addEventListener('click', (event) => followFeedLink(page, event, anchor));
  // The browser doesn't follow the link as well.
  expect(anchor.dispatchEvent(new MouseEvent('click', { cancelable: true }))).toBe(false);
  // Comparing the whole list also fails a click that leads to two places at once.
  const happened = Object.entries(results).filter(([, spy]) => spy.mock.calls.length > 0);
  expect(happened.map(([name]) => name)).toEqual([expected]);
});
