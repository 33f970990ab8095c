import { execFileSync } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import german from '../../src/resources/de_DE/start.json' with { type: 'json' };
import english from '../../src/resources/en_US/start.json' with { type: 'json' };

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

/** What the host page shows when the client's first script doesn't arrive; it looks like the notice of a failed start. */
function createNotice(texts: typeof english): string {
  return [
    '<div class="notice scroller">',
    `<h1>${texts['start.failed.headline']}</h1>`,
    `<p>${texts['start.failed.text']}</p>`,
    `<button class="button" onclick="location.reload()">${texts['start.failed.button']}</button>`,
    '</div>',
  ].join('');
}

/** Writes into the host page which build it belongs to, where its backend and its old-browser page are, and the notice. */
export function hostPage(): Plugin {
  const values: Record<string, string> = {
    BUILD_HASH: randomBytes(5).toString('hex').slice(0, 9),
    VERSION: '4.6.000',
    COMMIT_HASH: readRevision(),
    OLD_BROWSER_PAGE: process.env.VITE_OLD_BROWSER_PAGE ?? '/oldBrowser.html',
    GERMAN_NOTICE: createNotice(german),
    ENGLISH_NOTICE: createNotice(english),
  };
  const backend = process.env.VITE_BACKEND_URL;
  const preconnect: HtmlTagDescriptor = {
    tag: 'link',
    attrs: { rel: 'preconnect', href: backend, crossorigin: 'use-credentials' },
    injectTo: 'head-prepend',
  };
  return {
    name: 'host-page',
    transformIndexHtml: {
      order: 'pre',
      handler: (html) => ({
        html: html.replace(/%([A-Z_]+)%/g, (place, name: string) => values[name] ?? place),
        tags: backend ? [preconnect] : [],
      }),
    },
  };
}
