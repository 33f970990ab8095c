/*
 * Clicks real links inside `PageContent` and checks who answers: the client's own navigation,
 * `openLink` or the browser. Both of the client's ways out end in a spy, so a click neither
 * changes the page nor opens a window, and the recorded calls tell which way it took.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import '../dialog/Dialog';
import * as links from '../links/openLink';
import { InternalLink } from './InternalLink';
import { PageContent } from './PageContent';

const goTo = vi.spyOn(navigationMgr, 'goTo').mockImplementation(() => {});
const openLink = vi.spyOn(links, 'openLink').mockReturnValue(false);
const warns = vi.spyOn(appEnvironment, 'getWhitelabelOption');

// Only the calls are forgotten; the implementations stay, so `openLink` still returns false in the
// next test.
afterEach(() => {
  vi.clearAllMocks();
});

test.each<[string, string, object, 'page' | 'outside' | 'browser']>([
  ['/content/news/1', '', {}, 'page'],
  ['https://example.org/', '', {}, 'outside'],
  ['/content/news/1', 'rich-text', {}, 'browser'],
  ['/content/news/1', '', { ctrlKey: true }, 'browser'],
])('a click on %s in "%s" with %o is answered by the %s', (href, className, keys, expected) => {
  vel.mobile = true;
  render(
    <PageContent>
      <p className={className}>
        <a href={href}>The canteen</a>
      </p>
    </PageContent>,
  );
  const isLeftToBrowser = fireEvent.click(screen.getByText('The canteen'), keys);
  // `fireEvent` returns false once a handler has called `preventDefault`; true means that the
  // browser follows the link itself.
  expect(isLeftToBrowser).toBe(expected === 'browser');
  // `forceOverlay` carries the value of `vel.mobile`, which is why the test sets that first.
  expect(goTo.mock.calls).toEqual(expected === 'page' ? [[href, { forceOverlay: true }]] : []);
  expect(openLink).toHaveBeenCalledTimes(expected === 'outside' ? 1 : 0);
});

test('an edition can ask before the user leaves, except for an e-mail and for a place on the page', async () => {
  warns.mockReturnValue(true);
  render(
    <PageContent>
      <a href="https://example.org/">Website</a>
      <a href="mailto:ada@kesmo.example">Mail</a>
      <a href="#menu">Menu</a>
    </PageContent>,
  );
  fireEvent.click(screen.getByText('Website'));
  await vi.waitFor(() => expect(document.querySelector('.dialog')).not.toBeNull());
  expect(openLink).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText('Mail'));
  fireEvent.click(screen.getByText('Menu'));
  // Mail and menu go straight to `openLink`; the website adds no call while its dialog is
  // unanswered.
  expect(openLink).toHaveBeenCalledTimes(2);
  // Clearing the calls alone would leave the option at true for the tests below.
  warns.mockRestore();
});

test('a phone’s browser opens the mail app', () => {
  // With true, `openLink` hands the click back, so the default action must survive.
  openLink.mockReturnValueOnce(true);
  render(
    <PageContent>
      <a href="mailto:ada@kesmo.example">Mail</a>
    </PageContent>,
  );
  expect(fireEvent.click(screen.getByText('Mail'))).toBe(true);
});

test('in the phone app, too, a link to a place stays on the page', () => {
  vel.native = 'ios';
  render(
    <PageContent>
      <a href="#menu">Menu</a>
    </PageContent>,
  );
  fireEvent.click(screen.getByText('Menu'));
  // Reset ahead of the assertion, so that a failure there does not carry "ios" into the next test.
  vel.native = false;
  expect(openLink.mock.lastCall?.[1]).toBe('#menu');
});

test('a link to a page is followed once', () => {
  render(
    <PageContent>
      <InternalLink href="/profile/ada">Ada</InternalLink>
    </PageContent>,
  );
  fireEvent.click(screen.getByText('Ada'));
  // One call without `forceOverlay` comes from `InternalLink` itself; a second one from the page's
  // handler would carry that option.
  expect(goTo.mock.calls).toEqual([['/profile/ada']]);
});
