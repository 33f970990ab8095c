/*
 * Builds the object through which the client reaches the phone. Functions made by phone.operation
 * record each call under their name, can be refused with phone.fail, and end asynchronously in the
 * callbacks they are given; without an answer function they succeed with undefined. Events and the
 * connection come straight from the Phone object, whereas preferences and channels are kept in
 * memory.ts and so outlast a reload.
 */
import type {
  NativeFile,
  NativeModules,
  NativeRequest,
  NativeTabOptions,
} from '../../src/core/bridge/nativeBridge';
import { devices } from './devices';
import { readMemory, remember } from './memory';
import type { Phone } from './Phone';
import { PhoneTab } from './PhoneTab';
import { findFile, pickFile, readBase64, sendRequest } from './pickedFiles';

/** The phone's functions as the client finds them. */
export function createNativeBridge(phone: Phone): NativeModules {
  // Bound because it is called below without its object, yet needs the phone's list of calls and
  // its failures.
  const operation = phone.operation.bind(phone);
  const device = devices[phone.platform];
  const ajax = operation('request.ajax', sendRequest);

  return {
    platform: {
      getVersion: operation('platform.getVersion', () => device.osVersion),
      getModel: operation('platform.getModel', () => device.model),
    },
    is: {
      // The functions below "is" return their value at once instead of using callbacks, and leave
      // no trace in phone.calls.
      ios: () => phone.platform === 'ios',
      connection: {
        // Read at each call, so setConnection takes effect immediately. With "cellular" this is
        // true while wifi() is false.
        connected: () => phone.connection !== 'none',
        wifi: () => phone.connection === 'wifi',
      },
    },
    event: phone.events,
    urlhandler: phone.events,
    launchimage: { hide: operation('launchimage.hide') },
    cv_passcode: {
      deviceHasPasscode: operation('cv_passcode.deviceHasPasscode'),
      openPasscodeSettings: operation('cv_passcode.openPasscodeSettings'),
    },
    prefs: {
      get: operation('prefs.get', (key: string) => readMemory().preferences[key] ?? null),
      set: operation('prefs.set', (key: string, value: string) =>
        remember(({ preferences }) => {
          // Changes the object handed in, which remember() then writes back as a whole; a key
          // never set reads as null.
          preferences[key] = value;
        }),
      ),
    },
    display: {
      setStatusBarHidden: operation('display.setStatusBarHidden'),
      setStatusBarTransparent: operation('display.setStatusBarTransparent'),
      orientation: {
        allowAny: operation('display.orientation.allowAny'),
        forcePortrait: operation('display.orientation.forcePortrait'),
      },
    },
    utils: {
      setStatusBarStyle: operation('utils.setStatusBarStyle'),
      composeMail: operation('utils.composeMail'),
      disableScrolling: operation('utils.disableScrolling'),
      getPushStatus: operation('utils.getPushStatus', () => ({ enabled: true })),
      canOpenURL: operation('utils.canOpenURL'),
      openURL: operation('utils.openURL'),
    },
    parse: {
      registerForNotifications: operation('parse.registerForNotifications'),
      setBadgeNumber: operation('parse.setBadgeNumber'),
      push: {
        subscribedChannels: operation('parse.push.subscribedChannels', () => readMemory().channels),
        subscribe: operation('parse.push.subscribe', (channel: string) =>
          remember(({ channels }) => void channels.push(channel)),
        ),
        unsubscribe: operation('parse.push.unsubscribe', (channel: string) =>
          remember((memory) => {
            // A new list has to be assigned to the memory object, for that object is what gets
            // stored. The filter removes each entry of the channel, even if it was subscribed to
            // twice.
            memory.channels = memory.channels.filter((subscribed) => subscribed !== channel);
          }),
        ),
      },
    },
    contact: {
      select: operation('contact.select', () => ({
        emails: [{ value: 'mona@kesmo.example', type: 'work' }],
      })),
    },
    tabs: {
      openAdvanced: operation('tabs.openAdvanced', (options: NativeTabOptions) => openTab(phone, options)),
    },
    request: {
      // The client passes one object with its callbacks inside, but operation looks for functions
      // among its arguments. So they are taken out and given after the request, success before
      // error, and the recorded parameters hold the request alone. An operation ends in a single
      // result, which is split here into the two arguments that success expects.
      ajax: ({ success, error, ...request }: NativeRequest) =>
        ajax(
          request,
          ({ content, headers }: Awaited<ReturnType<typeof sendRequest>>) => success(content, headers),
          error,
        ),
    },
    capture: {
      getImage: operation('capture.getImage', () => pickFile('image')),
      getVideo: operation('capture.getVideo', () => pickFile('video')),
    },
    file: {
      URL: operation('file.URL', (file: NativeFile) => URL.createObjectURL(findFile(file))),
      base64: operation('file.base64', readBase64),
    },
    share: { item: operation('share.item') },
    notification: {
      toast: operation('notification.toast', showToast),
      alert: operation('notification.alert', (title: string, message: string) =>
        window.alert(`${title}\n\n${message}`),
      ),
      confirm: operation('notification.confirm', (title: string, message: string) =>
        window.confirm(`${title}\n\n${message}`),
      ),
    },
    logging: { debug: operation('logging.debug', (line: string) => console.debug(line)) },
    tools: {
      getURL: operation('tools.getURL', (path: string) => new URL(path, window.location.origin).href),
      openURL: operation('tools.openURL'),
    },
  };
}

function openTab(phone: Phone, options: NativeTabOptions): PhoneTab {
  const tab = new PhoneTab(options);
  phone.tabs.push(tab);
  // PhoneEvent calls its listeners in a later task, so the tab is still listed right after
  // leave(). Its position is looked up only then, because tabs closed earlier have moved the
  // others.
  tab.closed.addListener(() => phone.tabs.splice(phone.tabs.indexOf(tab), 1));
  return tab;
}

const style =
  'position: fixed; left: 50%; bottom: 80px; translate: -50%; z-index: 9999; padding: 12px 20px; border-radius: 24px; font: 15px system-ui; color: #fff; background: #333d';

/** Shows a short message as Android does. */
function showToast(text: string): void {
  const toast = document.createElement('output');
  toast.style.cssText = style;
  toast.textContent = text;
  document.body.append(toast);
  // The operation succeeds without waiting for this. Toasts don't queue: a second one within three
  // seconds lies over the first.
  setTimeout(() => toast.remove(), 3000);
}
