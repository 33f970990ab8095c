import { bridge } from '../../core/bridge/bridge';
import { authMgr } from '../../core/session/authMgr';

/** Kept on the phone: the channels that it could not leave yet, so that nobody gets a former user's messages. */
const UNLEFT_CHANNELS = 'push_channels_to_leave';

/** Lets the device get the messages of whoever uses it, and nobody else's. */
export async function checkPushChannel(): Promise<void> {
  let subscribed: string[];
  try {
    // A phone that has never joined a channel answers with nothing.
    subscribed = (await bridge.getSubscribedChannels()) ?? [];
  } catch {
    return;
  }
  const user = authMgr.getUser();
  const wanted = user ? user.pushChannel || `user_${user.id}` : 'no-credentials';
  const isSubscribed = subscribed.includes(wanted);
  const former = isSubscribed ? await getUnleftChannels() : subscribed;
  void leave(subscribed.filter((channel) => channel && channel !== wanted && former.includes(channel)));
  if (!isSubscribed) await performPushAction('subscribe', wanted).catch(reportFailure);
}

/** Tries again to leave the channels that the device could not leave before. */
export async function leaveFormerChannels(): Promise<void> {
  if ((await getUnleftChannels()).length > 0) await checkPushChannel();
}

async function getUnleftChannels(): Promise<string[]> {
  try {
    return JSON.parse((await bridge.getState(UNLEFT_CHANNELS)) || '[]');
  } catch {
    return [];
  }
}

async function leave(channels: string[]): Promise<void> {
  const remember = (unleft: string[]) => bridge.setState(UNLEFT_CHANNELS, JSON.stringify(unleft));
  void remember(channels);
  const unleft: string[] = [];
  const leaveOne = (channel: string) =>
    performPushAction('unsubscribe', channel).catch((error) => {
      unleft.push(channel);
      reportFailure(error);
    });
  await Promise.all(channels.map(leaveOne));
  if (channels.length) await remember(unleft);
}

/** The next check tries again. */
function reportFailure(error: unknown): void {
  console.warn('A push channel could not be changed', error);
}

type PushAction = 'subscribe' | 'unsubscribe';

let kind: PushAction | undefined;
let running = 0;
let waiting: (() => void)[] = [];

/** Subscribes the device to a push channel or takes it off. Phones can't do both at once, so one kind waits for the other. */
export async function performPushAction(action: PushAction, channel: string): Promise<void> {
  while (running > 0 && kind !== action) await new Promise<void>((resolve) => waiting.push(resolve));
  kind = action;
  running += 1;
  try {
    await bridge[action](channel);
  } finally {
    running -= 1;
    if (running === 0) {
      const next = waiting;
      waiting = [];
      for (const proceed of next) proceed();
    }
  }
}
