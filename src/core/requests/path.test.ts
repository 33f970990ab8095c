/*
 * Checks that `path` keeps a value within its own segment even after URL parsing, which also
 * resolves dots encoded once.
 */
import { expect, it } from 'vitest';
import { path } from './path';

it.each([
  ['5f1d', '/api/posts/5f1d/likes'],
  ['../users/me', '/api/posts/..%2Fusers%2Fme/likes'],
  ['..', '/api/posts/%252E%252E/likes'],
  ['7?x=1#y', '/api/posts/7%3Fx%3D1%23y/likes'],
])('keeps %s within its place', (id, expected) => {
  expect(new URL(path`/api/posts/${id}/likes`, 'https://backend.example').pathname).toBe(expected);
});
