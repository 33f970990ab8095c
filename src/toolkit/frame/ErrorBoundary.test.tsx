/*
 * Draws posts that each have a boundary of their own, lets chosen ones throw, and reads the
 * paragraphs that result. The word 'error' in the expected lists is the text of the blank slate.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { renderThemed } from '../theme/renderThemed';
import { ErrorBoundary } from './ErrorBoundary';

/**
 * Posts look here whenever they render, so emptying it lets the next retry succeed.
 */
let broken: string[];
let page: HTMLElement;

function Post({ title }: { title: string }) {
  if (broken.includes(title)) throw new Error(`${title} is broken`);
  return <p>{title}</p>;
}

const draw = (...titles: string[]) =>
  renderThemed(
    page,
    titles.map((title, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: other posts come to the same places, as when a page is used again.
      <ErrorBoundary key={place} of={title}>
        <Post title={title} />
      </ErrorBoundary>
    )),
  );
const read = () => [...page.querySelectorAll('p')].map(({ textContent }) => textContent);
/**
 * The timer gives React a turn to draw after the click.
 */
const retry = async () => {
  page.querySelector('button')?.click();
  await new Promise((resolve) => setTimeout(resolve));
};

beforeEach(() => {
  page = document.createElement('main');
  broken = ['two'];
});

test('what fails leaves its neighbours in place, tells the console, and comes with another try', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  draw('one', 'two', 'three');
  expect(read()).toEqual(['one', 'error', 'three']);
  expect(String(log.mock.calls[0])).toContain('two is broken');

  // The post is still broken here, so the retry has to end in the blank slate again.
  await retry();
  expect(read()).toEqual(['one', 'error', 'three']);
  broken = [];
  await retry();
  expect(read()).toEqual(['one', 'two', 'three']);
});

test('new content is drawn in the place of what has failed', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  draw('one', 'two');
  // The first place changes from 'one' to the failing 'two', the second from the failed 'two' to
  // 'three', which must appear without a retry.
  draw('two', 'three');
  expect(read()).toEqual(['error', 'three']);
});
