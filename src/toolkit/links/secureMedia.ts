import { api } from '../../core/api/api';
import { secureMediaUrlRegex } from '../../core/dom/imageService';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { splitAnchorLink } from '../../core/navigation/addresses';
import { vel } from '../../core/root/vel';
import { getAbsoluteURL } from './addresses';

/** Whether the address belongs to the servers that know the session; no other one may see its token. */
function isOwnServer(address: string): boolean {
  const { baseURL, webURLs } = appEnvironment.system;
  const { origin } = new URL(getAbsoluteURL(address));
  return [baseURL, webURLs.media].some((server) => server && new URL(server).origin === origin);
}

/** Whether the address leads to protected media that the Android app can only open with a token. */
export function needsMediaToken(address: string): boolean {
  if (vel.native !== 'android' || !secureMediaUrlRegex.test(address)) return false;
  return URL.canParse(getAbsoluteURL(address)) && !/[?&]token=/.test(address) && isOwnServer(address);
}

/** Clicks the link again, with a token for that moment; without a link the address is opened. */
export function openSecureMedia(
  address: string,
  link: HTMLAnchorElement | undefined,
  open: (address: string) => void,
): void {
  api.getSecureMediaToken().done(({ token, lifetime }) => {
    if (!token || !lifetime) return;
    const { link: file, hash } = splitAnchorLink(address);
    const withToken = `${file}${file.includes('?') ? '&' : '?'}token=${encodeURIComponent(token)}${hash}`;
    if (!link) {
      open(withToken);
      return;
    }
    link.setAttribute('href', withToken);
    link.click();
    // The styles of a text can read the addresses of links.
    link.setAttribute('href', address);
  });
}
