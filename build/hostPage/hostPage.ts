import { execFileSync } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import { localesByArea } from '../../src/core/texts/localesByArea.ts';
import { readTexts } from '../texts/texts.ts';

/** The first ten digits of the source's revision, zeros outside a checkout. */
function readRevision(): string {
  try {
    return execFileSync('git', ['rev-parse', '--short=10', 'HEAD'], {
      encoding: 'utf8',
      stdio: 'pipe',
    }).trim();
  } catch {
    return '0'.repeat(10);
  }
}

/** Headline, text and button of the notice that the client can't start, by language; a second variant has its region, too. */
function readStartNotices(): Record<string, string[]> {
  const notices: Record<string, string[]> = {};
  for (const locale of localesByArea.client) {
    const [language, region] = locale.split('_');
    const texts = readTexts(locale);
    notices[language in notices ? `${language}-${region}` : language] = ['headline', 'text', 'button'].map(
      (part) => texts[`start.failed.${part}`],
    );
  }
  return notices;
}

/** Writes into the host page which build it belongs to, where its backend and its old-browser page are, and what it says when the client can't start. */
export function hostPage(): Plugin {
  const values: Record<string, string> = {
    BUILD_HASH: randomBytes(5).toString('hex').slice(0, 9),
    VERSION: '4.6.000',
    COMMIT_HASH: readRevision(),
    OLD_BROWSER_PAGE: process.env.VITE_OLD_BROWSER_PAGE ?? '/oldBrowser.html',
  };
  const backend = process.env.VITE_BACKEND_URL;
  const preconnect: HtmlTagDescriptor = {
    tag: 'link',
    attrs: { rel: 'preconnect', href: backend, crossorigin: 'use-credentials' },
    injectTo: 'head-prepend',
  };
  const notices: HtmlTagDescriptor = {
    tag: 'script',
    attrs: { type: 'application/json', id: 'start-notices' },
    children: JSON.stringify(readStartNotices()),
    injectTo: 'body',
  };
  return {
    name: 'host-page',
    transformIndexHtml: {
      order: 'pre',
      handler: (html) => ({
        html: html.replace(/%([A-Z_]+)%/g, (place, name: string) => values[name] ?? place),
        tags: backend ? [preconnect, notices] : [notices],
      }),
    },
  };
}
