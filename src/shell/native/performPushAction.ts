import { bridge } from '../../core/bridge/bridge';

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
