/*
 * Replaces the page's markup, which disconnects the old element, and looks for its successor.
 */
import { expect, test } from 'vitest';
import { findAgain } from './findAgain';

// The changed count still matches by address; of two links with one address, equal text wins. Two
// buttons "Edit" are ambiguous, so neither is returned.
test.each([
  ['<a href="/news">News, 2</a>', '<a href="/">Home</a><a href="/news">News, 3</a>', 'News, 3'],
  ['<a href="/ada">Ada</a>', '<a href="/ada"></a><a href="/ada">Ada</a>', 'Ada'],
  ['<button>Edit</button>', '<button>Delete</button><button>Edit</button>', 'Edit'],
  ['<button>Edit</button>', '<button>Edit</button><button>Edit</button>', undefined],
  ['<button>Edit</button>', '<button>Delete</button>', undefined],
])('%s is found again in %s', (before, after, text) => {
  document.body.innerHTML = before;
  const element = document.body.firstElementChild as HTMLElement;
  document.body.innerHTML = after;
  expect(findAgain(element)?.textContent).toBe(text);
});
