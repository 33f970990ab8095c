import { devices } from '../devices';
import { installPhone } from '../installPhone';

/** Runs before the client: inside the phone page's frame it turns the browser into that phone. */
const platform = window.frameElement?.getAttribute('data-phone');
if (platform === 'ios' || platform === 'android') {
  const { userAgent, width, height } = devices[platform];
  Object.defineProperty(navigator, 'userAgent', { value: userAgent });
  Object.defineProperties(window.screen, { width: { value: width }, height: { value: height } });
  document.documentElement.style.setProperty('--safe-area-inset-top', '44px');
  installPhone(platform);
}
