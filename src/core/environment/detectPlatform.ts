import { type BrowserId, type NativePlatform, vel } from '../root/vel';
import { appEnvironment } from './appEnvironment';

/** Address of the page for browsers that can't run the client; a setting of the build. */
const oldBrowserPage: string = import.meta.env.VITE_OLD_BROWSER_PAGE ?? '/oldBrowser.html';

/** What a simulated device adds to the user agent. */
const simulatedDevices: [fragment: RegExp, userAgent: string][] = [
  [/^#__simulate(_ios_phone|iosphone|ios)$/, '; iPhone; CPU iPhone OS 8_0'],
  [/^#__simulate(_ios_tablet|iostablet)$/, '; iPad; CPU iPad OS 8_0'],
  [/^#__simulate(_android_phone|androidphone|android)$/, '; Android 4.2.1; Mobile'],
  [/^#__simulate(_android_tablet|androidtablet)$/, '; Android 4.2.1'],
];

/** The first that matches tells the browser. */
const browsers: [userAgent: RegExp, id: BrowserId][] = [
  [/Firefox\//, 'moz'],
  [/Edge\//, 'edge'],
  [/MSIE|Trident/, 'msie'],
  [/^(?!.*Chrome).*Safari/, 'safari'],
  [/Chrome/, 'chrome'],
];

function firstMatch<T>(table: [RegExp, T][], text: string): T | undefined {
  return table.find(([pattern]) => pattern.test(text))?.[1];
}

function detectNative(): NativePlatform | false {
  const { nativeBridge, secondShell } = window;
  if (nativeBridge && !nativeBridge.fake) return nativeBridge.is?.ios() ? 'ios' : 'android';
  return secondShell?.isNative() ? secondShell.platform : false;
}

function detectSystem(userAgent: string, appleDevice: string | undefined): string {
  if (appleDevice) return 'ios';
  return (
    firstMatch(
      [
        [/Android/, 'android'],
        [/Windows/, 'win'],
        [/Macintosh/, 'mac'],
      ],
      userAgent,
    ) ?? 'other'
  );
}

function isHomeScreenApp(): boolean {
  const { standalone } = navigator as Navigator & { standalone?: boolean };
  return Boolean(standalone) || Boolean(window.matchMedia?.('(display-mode: standalone)').matches);
}

/** The classes that style sheets tell devices apart by. */
function stateClasses(): string[] {
  const classes = [
    vel.platform !== 'android' && 'not-android',
    vel.platform,
    vel.touch ? 'touch' : 'mouse',
    vel.mobile ? 'mobile' : 'desktop',
    vel.compact ? 'compact' : 'wide',
    vel.os === 'ios' && vel.compact && 'iphone',
    window.devicePixelRatio > 1 ? 'retina' : 'non-retina',
    vel.native ? 'native' : 'browser',
    !vel.native && isHomeScreenApp() && 'standalone',
    vel.browser,
    vel.simulated && 'simulated',
    'design-v2',
  ];
  return classes.filter((name) => typeof name === 'string');
}

/**
 * Finds out on which device the client runs and describes it on `vel` and on the document root. False when the browser
 * is too old: it has been sent away, and nothing else may run.
 */
export function detectPlatform(): boolean {
  const native = detectNative();
  if (!native && !('withCredentials' in XMLHttpRequest.prototype)) {
    window.location.assign(oldBrowserPage);
    return false;
  }

  const { hash } = window.location;
  vel.simulated = hash.startsWith('#__simulate') ? hash : undefined;
  const simulated = vel.simulated && firstMatch(simulatedDevices, vel.simulated.replace('_public', ''));
  const userAgent = navigator.userAgent + (simulated ?? '');

  vel.native = native;
  vel.platform = native || 'web';
  vel.touch = 'ontouchstart' in window;
  // Tablets may present themselves as a desktop computer, but those have no touch screen.
  const looksLikeTablet = userAgent.includes('Macintosh') && (native !== false || vel.touch);
  const appleDevice = /iPhone|iPad/.exec(userAgent)?.[0] ?? (looksLikeTablet ? 'iPad' : undefined);
  // In some browsers, a large zoom makes the screen of a computer as narrow as that of a phone.
  const isNarrow = vel.touch && window.screen.width < 600;
  vel.os = native || detectSystem(userAgent, appleDevice);
  vel.compact = isNarrow || appleDevice === 'iPhone' || /Android.*Mobile/.test(userAgent);
  vel.mobile = native !== false || isNarrow || vel.os === 'ios' || vel.os === 'android';
  vel.browser = native ? undefined : firstMatch(browsers, userAgent);
  vel.publicMode = appEnvironment.isInPublicSimulationMode;

  vel._classes = stateClasses();
  document.documentElement.classList.add(...vel._classes);
  return true;
}
