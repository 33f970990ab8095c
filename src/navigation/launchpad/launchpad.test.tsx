/*
 * Checks the launchpad from the server's response to the drawn list: how texts are cleaned, how
 * the apps are ordered, what becomes of a script address and how the page recovers from a failure.
 * Each test installs its own fake server.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { fakeServer } from '../../core/requests/fakeServer';
import { getLaunchpadApps } from './getLaunchpadApps';
import { Launchpad } from './Launchpad';
import { LaunchpadPage } from './LaunchpadPage';

const app = (id: string, title: string, usage: number, more = {}) => ({
  id,
  usage,
  url: `https://apps.example/${id}`,
  content: { en_US: { title } },
  ...more,
});

beforeEach(() => {
  vi.spyOn(api, 'trackEvent').mockReturnValue(undefined as never);
});

test('apps have plain texts, and there are none when the server fails', async () => {
  let status = 200;
  const data = [
    app('a', 'Time &amp; <b>pay</b>', 1),
    app('b', '<img src="x">', 2),
    app('c', '', 3, { content: undefined }),
  ];
  // The callback reads status when it runs, so changing the variable later turns the same server
  // from success to failure.
  fakeServer(() => ({ status, body: { data } }));
  expect((await getLaunchpadApps()).map(({ label }) => label)).toEqual(['Time & pay', '', '']);
  status = 500;
  expect(await getLaunchpadApps()).toEqual([]);
});

test('the apps stand by use or by name, and an address that would run script leads nowhere', async () => {
  fakeServer(() => ({
    body: { data: [app('a', 'Canteen', 1), app('b', 'Travel', 9, { url: 'javascript:alert(1)' })] },
  }));
  render(<Launchpad apps={await getLaunchpadApps()} visibility="mobile" />);
  const names = () => screen.getAllByRole('listitem').map((item) => item.textContent);
  expect(names()).toEqual(['Travel', 'Canteen']);
  // Travel is still listed above but has no link role, which an anchor has only with an href.
  expect(screen.getAllByRole('link').map((link) => link.textContent)).toEqual(['Canteen']);
  // The order buttons follow the keys of the orders object, so index 1 is the alphabetical one.
  fireEvent.click(screen.getAllByRole('button')[1]);
  expect(names()).toEqual(['Canteen', 'Travel']);
});

test('the page says when the apps don’t come, and loads them again', async () => {
  let status = 500;
  fakeServer(() => ({ status, body: { data: [app('a', 'Canteen', 1)] } }));
  render(new LaunchpadPage().render());
  // Waits for the error's reload button; findByRole would fail if there were more than one button.
  const again = await screen.findByRole('button');
  // Has to change before the click, as the click sends the next request.
  status = 200;
  fireEvent.click(again);
  expect((await screen.findByRole('link')).textContent).toBe('Canteen');
});
