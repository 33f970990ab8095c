/*
 * Runs the channel code against a simulated phone whose memory holds the subscribed channels. Each
 * test sets that memory and the signed-in user, runs a check, and compares what the phone holds
 * afterwards. The last test calls performPushAction directly to look at the order of the calls.
 */
import './testPhone';
import { beforeEach, expect, test, vi } from 'vitest';
import { readMemory, remember } from '../../../dev/phone/memory';
import { bridge } from '../../core/bridge/bridge';
import { authMgr } from '../../core/session/authMgr';
import { followVisibility } from './followVisibility';
import { checkPushChannel, performPushAction } from './pushChannel';

const { phone } = window;

function subscribedTo(...channels: string[]): void {
  remember((memory) => {
    memory.channels = channels;
  });
}

const signIn = (id?: string) => vi.spyOn(authMgr, 'getUser').mockReturnValue((id ? { id } : null) as never);

beforeEach(() => {
  sessionStorage.clear();
  phone.calls.length = 0;
});

test('a device changes to the channel of its new user', async () => {
  subscribedTo('user_1', '', 'news');
  signIn('2');
  await checkPushChannel();
  expect(readMemory().channels).toEqual(['', 'user_2']);

  // The wanted channel is already there, so only channels noted as not yet left would go. That
  // list is empty after the first check, and 'news' stays.
  subscribedTo('user_2', 'news');
  await checkPushChannel();
  expect(readMemory().channels).toEqual(['user_2', 'news']);
});

test('a device that has never joined a channel joins that of its user', async () => {
  subscribedTo();
  signIn('1');
  vi.spyOn(bridge, 'getSubscribedChannels').mockResolvedValueOnce(undefined as never);
  await checkPushChannel();
  expect(readMemory().channels).toEqual(['user_1']);
});

test('a channel that could not be left is left when the app comes back, also with nobody signed in', async () => {
  subscribedTo('user_1');
  signIn();
  // The one failure puts user_1 on the list of unleft channels, while 'no-credentials' is still
  // joined. The resume then finds user_1 on that list and leaves it.
  phone.fail('parse.push.unsubscribe', { times: 1 });
  vi.spyOn(console, 'warn').mockReturnValue();
  await checkPushChannel();
  expect(readMemory().channels).toEqual(['user_1', 'no-credentials']);
  followVisibility();
  phone.events.appResumed.emit();
  await vi.waitFor(() => expect(readMemory().channels).toEqual(['no-credentials']));
});

test('leaving and joining take turns', async () => {
  const order: string[] = [];
  const perform = (action: 'subscribe' | 'unsubscribe', channel: string) =>
    performPushAction(action, channel).then(() => order.push(channel));
  phone.fail('parse.push.unsubscribe', { times: 1 });
  const failed = perform('unsubscribe', 'a').catch(() => order.push('a failed'));
  const all = [failed, perform('subscribe', 'b'), perform('unsubscribe', 'c'), perform('subscribe', 'd')];
  // Both lists are read before anything is awaited: 'c' may join the running 'a' as it is of the
  // same kind, while 'b' and 'd' wait until neither runs, even though 'a' fails.
  expect(phone.askedFor('parse.push.unsubscribe')).toEqual([['a'], ['c']]);
  expect(phone.askedFor('parse.push.subscribe')).toEqual([]);
  await Promise.all(all);
  expect(order.slice(2)).toEqual(['b', 'd']);
});
