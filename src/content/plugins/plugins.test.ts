/*
 * Exercises the messaging between plugin pages and their host at two levels. Reply building and
 * address handling are called directly with tables of inputs, while the communication managers run
 * against real iframes whose postMessage is spied on. A frame "speaks" through a message event
 * dispatched on the window, so a test chooses the origin and data freely. Because answers come
 * asynchronously, expected ones are polled for, and silence is checked after a short pause.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { PluginCommunicationMgr } from '../../shell/plugins/PluginCommunicationMgr';
import '../../shell/modules';
import { addDeepLink, readFrontEnd } from './pluginFrame';
import { createReply } from './pluginMessages';
import { TabMessages } from './TabMessages';

afterEach(() => {
  vi.restoreAllMocks();
  document.body.replaceChildren();
});

// A request holds a type, an id, a procedure name and its arguments, and each reply repeats the
// id. Row 8 has no argument list, so it fails as a message before its name matters. Row 9 uses a
// name that ordinary objects inherit, which must not count as a procedure.
test.each([
  [
    ['INVOCATION', 7, 'getPreferredContentLocale', [['de_DE']]],
    ['SUCCESS', 7, 'de_DE'],
  ],
  [
    ['INVOCATION', 8, 'getPluginPlatformInfo'],
    ['ERROR', 8, 'No valid message type.'],
  ],
  [
    ['INVOCATION', 9, 'constructor', []],
    ['ERROR', 9, 'Procedure not available: constructor'],
  ],
  [
    ['INVOCATION', 10, 'nativeFileUpload', []],
    ['ERROR', 10, 'Procedure not available: nativeFileUpload'],
  ],
  [
    ['INVOCATION', 11, 'openLink', ['']],
    ['ERROR', 11, 'No url set.'],
  ],
  [
    ['GOODBYE', 12, []],
    ['ERROR', 12, 'No valid message type.'],
  ],
])('%j is answered with %j', async (request, reply) => {
  expect(await createReply(request)).toEqual(reply);
});

// The front end's own query comes first, so site=1 and x=1 give "?site=1&x=1". In the last row the
// dot segments, encoded ones too, and the empty segment drop out; "evil.example" ends up as a
// folder below /app, not as a host.
test.each([
  ['https://p.example/app?site=1', 'a/b?x=1', 'https://p.example/app/a/b?site=1&x=1'],
  ['https://p.example/', '', 'https://p.example/'],
  ['https://p.example/app/', '?x=a%20b', 'https://p.example/app/?x=a%20b'],
  ['https://p.example/app', '../../%2E%2e//evil.example/c', 'https://p.example/app/evil.example/c'],
])('%s with the way "%s" is %s', (frontEnd, deepLink, address) => {
  expect(addDeepLink(new URL(frontEnd), deepLink).href).toBe(address);
});

test('a frame shows nothing but websites', () => {
  expect(['javascript:alert(1)', 'data:text/html,x', ''].map(readFrontEnd)).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

/** A frame on the page, and what it was told. */
function addFrame() {
  const frame = document.body.appendChild(document.createElement('iframe'));
  // The mock keeps messages from being delivered and records them, so its call count is the number
  // of answers.
  const told = vi.spyOn(frame.contentWindow as Window, 'postMessage').mockReturnValue();
  // The source is what ties a message to its frame; the origin can differ from call to call, as if
  // the frame had moved on.
  const say = (data: unknown, origin = 'https://p.example') =>
    window.dispatchEvent(new MessageEvent('message', { data, origin, source: frame.contentWindow }));
  return { frame, told, say };
}

test('each frame is answered once, by its own plugin’s communicator, and never after it has moved to another site', async () => {
  const [first, second] = [addFrame(), addFrame()];
  const managers = [first, second].map(() => new PluginCommunicationMgr());
  const origins = ['https://p.example'];
  await Promise.all([first, second].map(({ frame }, index) => managers[index].start({ frame, origins })));
  // Both managers are running when these messages reach the shared window, so a single call per
  // frame shows that neither answers for the other. The resize object gets no answer at all.
  first.say(['HELLO', 1, []]);
  second.say('pluginLoaded');
  second.say({ type: 'resize' });
  await vi.waitFor(() => expect(second.told).toHaveBeenCalledOnce());
  expect(first.told).toHaveBeenCalledExactlyOnceWith(['SUCCESS', 1, expect.anything()], 'https://p.example');

  const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
  // Same frame and a well-formed request, but another origin: neither a reply nor a navigation may
  // follow.
  first.say(['INVOCATION', 2, 'openLink', ['/profile']], 'https://evil.example');
  await managers[1].dispose();
  second.say('pluginLoaded');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect([first.told, second.told].map((calls) => calls.mock.calls.length)).toEqual([1, 1]);
  expect(goTo).not.toHaveBeenCalled();
});

// The list names front.example, yet the first message comes from p.example and is answered. That
// settles the site, so the third origin gets nothing.
test('a front end that redirects is answered where it has led to, but no site that the frame shows later', async () => {
  const { frame, told, say } = addFrame();
  await new PluginCommunicationMgr().start({ frame, origins: ['https://front.example'] });
  say('pluginLoaded');
  await vi.waitFor(() => expect(told).toHaveBeenCalledOnce());
  say('pluginLoaded', 'https://evil.example');

  const silent = addFrame();
  await new PluginCommunicationMgr().start({ frame: silent.frame, origins: ['https://front.example'] });
  // Its first page has said nothing.
  for (let page = 0; page < 2; page += 1) silent.frame.dispatchEvent(new Event('load'));
  // After two loads the speaker can no longer be the page that the frame showed first, so its
  // message must not settle the site.
  silent.say('pluginLoaded', 'https://evil.example');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect([told, silent.told].map((calls) => calls.mock.calls.length)).toEqual([1, 0]);
});

test('a tab is served on the site that it shows first, too, and on no later one', async () => {
  const scripts: string[] = [];
  const listeners: Record<string, (event: { url: string }) => void> = {};
  const tab = {
    // Keeps one listener per event name, which lets the test fire loadFinished by hand.
    addListener: (name: string, listener: (typeof listeners)[string]) =>
      Object.assign(listeners, { [name]: listener }),
    executeJS: (script: string) => void scripts.push(script),
  } as unknown as BridgeTab;
  const messages = new TabMessages();
  messages.init({ tab, origins: ['https://front.example'] });
  for (const url of ['https://p.example/app', 'https://evil.example']) listeners.loadFinished({ url });
  messages.dispose();
  // The first loaded address adds its origin without the path, and the second adds nothing. The
  // text matched is the list as JSON, so order and spacing count.
  expect(scripts.at(-1)).toContain('["https://front.example","https://p.example"]');
});

test('a start that comes after the end listens to nothing', async () => {
  const { frame, told, say } = addFrame();
  const manager = new PluginCommunicationMgr();
  // Disposing first mimics an owner that goes away before its start has run; the manager has to
  // remember that.
  await manager.dispose();
  await manager.start({ frame, origins: ['https://p.example'] });
  say('pluginLoaded');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(told).not.toHaveBeenCalled();
});
