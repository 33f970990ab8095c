import { appEnvironment } from '../environment/appEnvironment';
import { escapeRegExp } from '../util/common';

/** The start of addresses that open this branch's phone app. */
export function getURLScheme(): string {
  return `corvane-${appEnvironment.branchSlug || 'corvane'}://`;
}

/** An address inside the app: one of its own schemes at the start. Made on use, for it holds the branch's slug. */
export function appSchemePattern(): RegExp {
  return new RegExp(`^(?:razodadaroruzoz://|corvane://|${escapeRegExp(getURLScheme())})`);
}

/** An address of a picture: by its file name, or on the video platform's hosts for pictures. */
export function imageUrlPattern(): RegExp {
  const { videoImages, videoAssets } = appEnvironment.system.webURLs;
  const hosts = [videoImages, videoAssets].filter((address) => address !== undefined);
  const starts = hosts.map((address) => `|^https?://${escapeRegExp(address.replace(/^https?:\/\//, ''))}`);
  return new RegExp(`\\.(?:png|jpe?g|bmp|gif)$${starts.join('')}`, 'i');
}

const domainEndings =
  'com|org|net|info|biz|edu|gov|io|app|dev|eu|de|at|ch|li|lu|nl|be|fr|es|pt|it|pl|cz|dk|se|no|fi|uk|ie|us|ca|tr|cn|hk|jp|au';

/** All parts of a domain but the last. */
const domain = String.raw`(?:[\p{L}\d-]{1,63}\.){1,30}`;

/**
 * Addresses and e-mail addresses in plain text, with or without a scheme; use it with `match` and `replace`. Its parts
 * have limits, for in a text made for that, a search without them would stop the client for minutes.
 */
export const urlInTextPattern = new RegExp(
  [
    String.raw`(?<![\p{L}\d@/.])(?:`,
    String.raw`[a-z][a-z\d+.-]{1,40}:\/\/[^\s<>"']*[^\s<>"',;:!?]`,
    String.raw`|[\w.+-]{1,64}@${domain}[a-z]{2,}`,
    String.raw`|(?:www\.${domain}[a-z]{2,}|${domain}(?:${domainEndings}))(?![\p{L}\d-])`,
    String.raw`(?::\d+)?(?:[\/?#](?:[^\s<>"']*[^\s<>"',;:!?])?)?`,
    ')',
  ].join(''),
  'giu',
);

/** A scheme such as "https://" anywhere in a text. */
export const protocolPattern = /[a-z]{3,9}:\/\//i;

/** A scheme, or the two slashes alone, at the start of a text. */
export const leadingProtocolPattern = /^[a-z]{0,9}:?\/\//i;
