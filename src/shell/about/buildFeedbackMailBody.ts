/*
 * Turns the diagnostics into a plain text block, one labelled fact per line, set off from the text
 * above by blank lines and a dashed rule.
 */
import type { Diagnostics } from './Diagnostics';

/** What stands below the user's own words in a mail to the support. */
export function buildFeedbackMailBody(diagnostics: Diagnostics): string {
  const { version, slug, platform, osVersion, device, userAgent, user, locale, clientLocale } = diagnostics;
  const deviceLines =
    platform === 'web'
      ? [`Browser info: ${userAgent}`]
      : [
          `Device OS: ${platform === 'ios' ? 'iOS' : 'Android'} ${osVersion}`,
          device ? `Device model: ${device}` : '',
        ];
  // Equal locales are written once: de_DE with en_US gives "de_DE/en_US", de_DE twice just
  // "de_DE".
  const lines = [
    `App version: ${version}${slug ? ` (${slug})` : ''}`,
    ...deviceLines,
    `Account info: ${user?.id ?? '-'}`,
    `Language: ${locale}${clientLocale === locale ? '' : `/${clientLocale}`}`,
  ];
  return `\n\n----------\n${lines.join('\n')}`;
}
