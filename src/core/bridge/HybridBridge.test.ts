import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HybridBridge } from './HybridBridge';
import type { NativeBridge, NativeTab, NativeTabOptions } from './nativeBridge';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  window.nativeBridge = undefined;
});

test('follows the connection and keeps the record while nothing changes', async () => {
  const connection = { connected: vi.fn(() => true), wifi: vi.fn(() => true) };
  const connectionStateChange = { addListener: vi.fn<(listener: () => void) => void>() };
  window.nativeBridge = {
    is: { ios: () => true, connection },
    event: { connectionStateChange },
  } as unknown as NativeBridge;
  const bridge = new HybridBridge();
  expect(bridge.getNetworkStatus()).toEqual({ connected: true, connectionType: 'wifi' });
  await bridge.initConnectionStateDetection();
  const held = bridge.getNetworkStatus();
  const [onChange] = connectionStateChange.addListener.mock.calls[0];
  onChange();
  vi.advanceTimersByTime(50);
  expect(bridge.getNetworkStatus()).toBe(held);
  connection.wifi.mockReturnValue(false);
  onChange();
  vi.advanceTimersByTime(50);
  expect(bridge.getNetworkStatus()).toEqual({ connected: true, connectionType: 'cellular' });
  expect(held.connectionType).toBe('wifi');
});

test('hands the back button over, and ignores events that the app lacks', () => {
  const backPressed = { preventDefault: vi.fn(), addListener: vi.fn() };
  window.nativeBridge = { event: { backPressed } } as unknown as NativeBridge;
  const bridge = new HybridBridge();
  const listener = vi.fn();
  bridge.addListener('backButtonPressed', listener);
  expect(backPressed.preventDefault).toHaveBeenCalled();
  expect(backPressed.addListener).toHaveBeenCalledWith(listener);
  expect(() => bridge.addListener('statusTapped', listener)).not.toThrow();
});

test('rejects where the build of the app lacks a module', async () => {
  window.nativeBridge = { utils: {} } as unknown as NativeBridge;
  const bridge = new HybridBridge();
  await expect(bridge.pickContact()).rejects.toThrow('nativeBridge.contact is not defined');
  await expect(bridge.deviceHasPasscode()).rejects.toThrow('nativeBridge.passcode is not defined');
  await expect(bridge.openTab({ url: 'https://x.example' })).rejects.toThrow(
    'nativeBridge.tabs is not defined',
  );
  await expect(bridge.getPushStatus()).rejects.toThrow('getPushStatus is not available');
  await expect(bridge.setStatusBarStyle('dark')).resolves.toBeUndefined();
});

function openTab(options: Partial<NativeTabOptions> = {}) {
  const executeJS = vi.fn((_code: string, success?: (value: unknown) => void) => success?.(null));
  const setTitle = vi.fn((_title: string, success: () => void) => success());
  const closed = { addListener: vi.fn<(listener: () => void) => void>() };
  const openAdvanced = vi.fn((_options: NativeTabOptions, success: (tab: NativeTab) => void) =>
    success({ closed, executeJS, setTitle } as unknown as NativeTab),
  );
  window.nativeBridge = { tabs: { openAdvanced } };
  const tab = new HybridBridge().openTab({ url: 'https://x.example', ...options });
  return {
    tab,
    executeJS,
    setTitle,
    closeByUser: () => closed.addListener.mock.calls[0][0](),
    nativeOptions: openAdvanced.mock.calls[0][0],
  };
}

test("lets the caller's options win over the defaults of a tab", () => {
  const { nativeOptions } = openTab({
    statusBarStyle: 'light_content',
    basicAuthDisabled: true,
    pattern: '*/done',
  });
  expect(nativeOptions).toMatchObject({
    url: 'https://x.example',
    pattern: '*/done',
    statusBarStyle: 'light_content',
    basicAuth: false,
    tint: [0, 164, 253, 255],
  });
});

test('an address cannot leave the quotes of the script that opens it, and keeps its own encoding', async () => {
  const { tab, executeJS } = openTab();
  await (await tab).openUrl('https://x.example/a%20b?q="+alert(1)+"\\\n\u2028ü');
  const [script] = executeJS.mock.calls[0];
  const window = { location: '' };
  new Function('window', script)(window);
  expect(window.location).toBe('https://x.example/a%20b?q=%22+alert(1)+%22%5C%0A%E2%80%A8ü');
});

test('shows nothing more in a tab that the user has closed', async () => {
  const { tab, executeJS, setTitle, closeByUser } = openTab();
  const opened = await tab;
  await opened.open({ url: 'https://x.example/1', title: 'One' });
  closeByUser();
  await opened.open({ url: 'https://x.example/2', title: 'Two' });
  expect(executeJS).toHaveBeenCalledTimes(1);
  expect(setTitle).toHaveBeenCalledTimes(1);
});
