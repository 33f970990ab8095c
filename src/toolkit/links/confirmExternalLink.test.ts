/*
 * Checks which links make confirmExternalLink ask before the user leaves. Each case becomes a real
 * anchor, so its address is resolved as on a page, and what counts is the returned boolean, not
 * the dialog.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { confirmExternalLink } from './confirmExternalLink';

vi.spyOn(authMgr, 'getWebURL').mockReturnValue('https://news.example');
// The dialog is constructed after the answer has been returned; an empty class lets that pass
// without showing anything.
vi.spyOn(zarn, 'load').mockResolvedValue(class {});
const setting = vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue(true);
afterEach(() => setting.mockReturnValue(true));

const asks = (markup: string) => {
  const text = document.createElement('div');
  text.innerHTML = markup;
  return confirmExternalLink(text.querySelector('a') as HTMLAnchorElement);
};

// Own servers are compared with a closing slash, so news.example.elsewhere.example doesn't pass
// for news.example. A path that is no backend file is asked about even on the own server.
test.each([
  ['/media/raw/upload/plan.pdf', false],
  ['https://news.example/media/raw/secure/plan.pdf?page=2', false],
  ['HTTPS://NEWS.EXAMPLE/api/calendar.ics', false],
  ['https://news.example.elsewhere.example/media/raw/upload/plan.pdf', true],
  ['https://elsewhere.example/media/raw/upload/plan.pdf', true],
  ['//elsewhere.example/media/plan.pdf', true],
  ['https://news.example/external/media/', true],
  ['https://elsewhere.example', true],
  ['tel:112', true],
  ['mailto:ada@news.example', false],
  ['#lunch', false],
])('whoever follows "%s" is asked: %s', (address, isAsked) => {
  expect(asks(`<a href="${address}">Go</a>`)).toBe(isAsked);
});

test('nobody is asked where the company doesn’t want it, or the link says so', () => {
  expect(asks('<p class="default-link-handling"><a href="https://elsewhere.example">Go</a></p>')).toBe(false);
  setting.mockReturnValue(false);
  expect(asks('<a href="https://elsewhere.example">Go</a>')).toBe(false);
});
