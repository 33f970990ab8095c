/*
 * Runs a plugin against a fake server that fails first and then answers. Each case checks the note
 * for its kind of failure, then that refreshing brings the frame with a single further request.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../../core/requests/fakeServer';
import { i18n } from '../../../core/texts/i18n';
import '../../../shell/modules';
import { pluginUtil } from '../../plugins/pluginUtil';
import { Plugin } from './Plugin';

const rides = {
  id: 'rides',
  pluginID: 'carpool',
  links: { frontend: { href: 'https://rides.example/', method: 'GET' } },
};
// Texts come back as their keys, so the expectations below name keys.
vi.spyOn(i18n, 'get').mockImplementation((key: string) => key);
vi.spyOn(console, 'warn').mockReturnValue();
// The test's document knows nothing of permissions.
vi.spyOn(pluginUtil, 'setSandboxParams').mockReturnValue();
afterEach(() => document.body.replaceChildren());

/**
 * Throws what fetch rejects with when there is no connection.
 */
const lost = () => {
  throw new TypeError('Failed to fetch');
};

// The doubled text is two keys in a row, the message and the label of its reload action, as
// textContent joins them without a gap.
test.each([
  ['a lost connection', lost, 'feed.errorfeed.error.reload'],
  ['the page of a public network', () => ({ body: '<p>Sign in' }), 'feed.errorfeed.error.reload'],
  ['a server in trouble', () => ({ status: 500 }), 'widgets.plugin.error.installation-id.id-unavailable'],
  ['an answer without links', () => ({ body: {} }), 'widgets.plugin.error.installation-id.id-unavailable'],
])('after %s, a plugin says so, and comes when the page is refreshed', async (_, fail, text) => {
  const answer = vi.fn<() => object>(fail);
  const server = fakeServer(answer);
  const plugin = new Plugin({ 'installation-id': 'rides' });
  const widget = await plugin.getWidget();
  document.body.append(widget);
  // A reader's widget is handed over before its request ends, hence the wait.
  await vi.waitFor(() => expect(widget.textContent).toBe(text));

  answer.mockReturnValue({ body: rides });
  plugin.refresh();
  plugin.refresh();
  await vi.waitFor(() => expect(widget.querySelector('iframe')?.src).toBe('https://rides.example/'));
  plugin.refresh();
  // One child shows that the frame replaced the note. Two requests are the failed one and one
  // retry: the second refresh finds the failure flag cleared, the third finds a frame that has
  // come.
  expect([widget.children.length, server.requests.length]).toEqual([1, 2]);
  plugin.dispose();
});
