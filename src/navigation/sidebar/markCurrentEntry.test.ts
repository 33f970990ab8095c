/*
 * Runs markCurrentEntry for one kind of page after another on a single small sidebar and compares
 * the texts of the marked entries. The sidebar is shared, so each case also shows that the marks
 * of the one before are gone.
 */
import { expect, test } from 'vitest';
import type { PageObject } from '../../core/navigation/PageObject';
import { markCurrentEntry } from './markCurrentEntry';

const sidebar = document.createElement('div');
// The channel list has to follow the news entry directly, or that entry would not be marked along
// with its channel.
sidebar.innerHTML = `
  <a class="item" data-page-id="news-n" href="/content/news/n">News</a>
  <div class="channel-list visible-when-selected"><a class="item" data-page-id="item-c">Channel</a></div>
  <a class="item" data-page-id="menu-m">Folder</a>
  <a class="item" data-page-id="item-p" data-installation-id="i">Page</a>
  <a class="item" data-page-id="x" href="/about/app">About</a>`;

// With the offset 15 the key is "archive", which no entry bears, and there is no address to fall
// back on, so nothing is marked.
test.each<[Partial<PageObject>, marked: string]>([
  [{ id: 'feed', menuItemID: 'n' }, 'News'],
  [{ id: 'archive', channelID: 'c', initialOffset: 0 }, 'News Channel'],
  [{ id: 'archive', channelID: 'c', initialOffset: 15 }, ''],
  [{ id: 'menuPage', menuItemID: 'm' }, 'Folder'],
  [{ id: 'staticPage', menuItemID: 'p' }, 'Page'],
  [{ id: 'plugin', installationID: 'i' }, 'Page'],
  [{ id: 'appInfo' }, 'About'],
])('for the page %o', (page, marked) => {
  markCurrentEntry(sidebar, page as PageObject, page.id === 'appInfo' ? '/about/app' : undefined);
  const entries = [...sidebar.querySelectorAll('.selected, .channel-selected')];
  expect(entries.map(({ textContent }) => textContent).join(' ')).toBe(marked);
});
