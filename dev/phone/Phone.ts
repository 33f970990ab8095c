import type { PushMessage } from '../../src/core/bridge/nativeBridge';
import type { NativePlatform } from '../../src/core/root/vel';
import { PhoneEvent } from './PhoneEvent';
import type { PhoneTab } from './PhoneTab';

interface Failure {
  reason: unknown;
  times: number;
}

/**
 * The phone behind the stand-in's native bridge, for tests and for the person at the browser:
 *
 *     phone.events.appResumed.emit();                        // let something happen
 *     phone.pressBack();
 *     phone.fail('parse.push.unsubscribe', { times: 1 });    // refuse an operation
 *     phone.askedFor('parse.setBadgeNumber')                 // the parameters of each call
 *     phone.tabs                                             // open browser tabs, the newest last
 */
export class Phone {
  readonly calls: { name: string; parameters: unknown[] }[] = [];
  readonly tabs: PhoneTab[] = [];
  readonly events = {
    connectionStateChange: new PhoneEvent(),
    messagePushed: new PhoneEvent<PushMessage>(),
    keyboardWillShow: new PhoneEvent(),
    keyboardWillHide: new PhoneEvent(),
    appResumed: new PhoneEvent(),
    appPaused: new PhoneEvent(),
    backPressed: Object.assign(new PhoneEvent<() => void>(), {
      preventDefault: () => {
        this.answersBack = true;
      },
    }),
    urlLoaded: new PhoneEvent<{ url: string }>(),
  };
  connection: 'wifi' | 'cellular' | 'none' = 'wifi';
  /** The back button has closed the app. */
  isLeft = false;
  private answersBack = false;
  private readonly failures = new Map<string, Failure>();

  constructor(readonly platform: NativePlatform) {}

  /** How often, and each time with which parameters, the client has asked for an operation. */
  askedFor(name: string): unknown[][] {
    return this.calls.filter((call) => call.name === name).map(({ parameters }) => parameters);
  }

  /** Lets an operation fail from now on, or that many times. */
  fail(name: string, { reason, times = Number.POSITIVE_INFINITY }: Partial<Failure> = {}): void {
    this.failures.set(name, { reason: reason ?? { message: `${name} failed` }, times });
  }

  /** Presses Android's back button; without a listener that closes the app. */
  pressBack(): void {
    const leave = () => {
      this.isLeft = true;
    };
    if (this.answersBack) this.events.backPressed.emit(leave);
    else leave();
  }

  setConnection(connection: Phone['connection']): void {
    this.connection = connection;
    this.events.connectionStateChange.emit();
  }

  /** Makes an operation that is recorded and ends in the callbacks that it is given, if any: success, then error. */
  operation<Parameters extends unknown[]>(name: string, answer?: (...parameters: Parameters) => unknown) {
    return (...given: unknown[]): void => {
      const isCallback = (value: unknown): value is (result?: unknown) => void => typeof value === 'function';
      const [success, error = () => {}] = given.filter(isCallback);
      const parameters = given.filter((value) => !isCallback(value));
      this.calls.push({ name, parameters });
      const perform = async () => {
        this.failIfAsked(name);
        return answer?.(...(parameters as Parameters));
      };
      perform().then(success, error);
    };
  }

  private failIfAsked(name: string): void {
    const failure = this.failures.get(name);
    if (!failure || failure.times === 0) return;
    failure.times -= 1;
    throw failure.reason;
  }
}

declare global {
  interface Window {
    /** The phone that the development server and the tests play. */
    phone: Phone;
  }
}
