/*
 * Checks the options that `openNativeTab` hands to a mocked bridge, and how the tab is listed and
 * dropped again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { bridge } from '../../core/bridge/bridge';
import type { TabClosedEvent } from '../../core/bridge/nativeBridge';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { openNativeTab } from './openNativeTab';

const tab = { addListener: vi.fn() };
const close = (event: TabClosedEvent) => {
  // Both the listing and the caller's callback listen for "closed", so each such listener is
  // called.
  for (const [name, listener] of tab.addListener.mock.calls) if (name === 'closed') listener(event);
};

beforeEach(() => {
  vi.spyOn(bridge, 'openTab').mockResolvedValue(tab as unknown as BridgeTab);
  // Without a branch the default colours apply: #00A4FD at full opacity gives 0, 164, 253, 255.
  vi.spyOn(authMgr, 'getBranch').mockReturnValue(null);
  vel._nativeTabs = {};
});
afterEach(() => {
  vi.restoreAllMocks();
  vel._nativeTabs = undefined;
});

test('a tab has the colours of the client where the branch has none, and is known while it is open', async () => {
  const onTabClosed = vi.fn();
  openNativeTab('https://elsewhere.example', { onTabClosed });
  expect(bridge.openTab).toHaveBeenCalledWith(
    expect.objectContaining({
      tint: [0, 164, 253, 255],
      titleTint: [255, 255, 255, 255],
      buttonText: 'close',
    }),
  );
  // The tab is listed only after the bridge's promise resolves; the closing listeners are added in
  // the same run, so `close` can follow.
  await vi.waitFor(() => expect(Object.values(vel._nativeTabs ?? {})).toEqual([tab]));
  close({ userCancelled: true });
  expect(vel._nativeTabs).toEqual({});
  expect(onTabClosed).toHaveBeenCalledOnce();
});

test.each(['', null, 'javascript:alert(1)', 'java\tscript:alert(1)'])('no tab opens for %j', (address) => {
  openNativeTab(address);
  expect(bridge.openTab).not.toHaveBeenCalled();
});
