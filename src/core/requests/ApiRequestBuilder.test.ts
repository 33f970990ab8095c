/*
 * Builds requests without sending them and checks address, headers and body. The options say who
 * is asking, as a visitor or as a user with a session, and the description says what is asked for.
 */
import { describe, expect, it } from 'vitest';
import { ApiRequestBuilder, type RequestOptions } from './ApiRequestBuilder';

const visitor: RequestOptions = {
  baseUrl: 'https://backend.example',
  requestId: 'request-1',
  sessionHeader: false,
  withCredentials: true,
  corvaneApp: 'app',
  xCorvaneFeatures: 'one,two',
  xCorvaneAppVersion: '4.6.000',
};
/**
 * `sessionHeader` stays false here, so the session goes into the path unless a test turns the
 * header on.
 */
const user = { ...visitor, sessionId: 'session-1', csrfToken: 'csrf-1' };

/**
 * The description is spread last, so a case can replace the method or the endpoint.
 */
const build = (options: RequestOptions, description: object = {}) =>
  new ApiRequestBuilder(options).buildRequest({ method: 'GET', endpoint: '/api/posts', ...description });

describe('addresses', () => {
  // An array repeats its name, while empty and null values are left out: `a=2&a=3&b=1`, with `a`
  // first although `b` was given first.
  const queryParams = { b: 1, a: [2, 3], c: '', d: null };
  it.each([
    ['the backend', { queryParams }, 'https://backend.example/api/posts?a=2&a=3&b=1'],
    ['a path below it', { baseUrl: '/api/menu', endpoint: '/7' }, 'https://backend.example/api/menu/7'],
    ['another server', { baseUrl: 'https://other.example' }, 'https://other.example/api/posts'],
    ['a query in the path', { endpoint: '/p?x=1', queryParams }, 'https://backend.example/p?x=1&a=2&a=3&b=1'],
  ])('lead to %s', (_, description, url) => {
    expect(build(visitor, description).url.href).toBe(url);
  });

  it('carry the session unless a header does', () => {
    // The session is added to the path name, so it has to come out before the query.
    const inPath = build(user, { queryParams: { a: 1 } });
    expect(inPath.url.href).toBe('https://backend.example/api/posts;velsessid=session-1?a=1');
    expect(inPath.headers).not.toHaveProperty('Corvane-Session');
    const inHeader = build({ ...user, sessionHeader: true });
    expect(inHeader.url.href).toBe('https://backend.example/api/posts');
    expect(inHeader.headers['Corvane-Session']).toBe('session-1');
    // `skipSession` drops the CSRF token along with the session.
    expect(build(user, { skipSession: true }).url.href).toBe('https://backend.example/api/posts');
  });

  it('carry the token of the public area once', () => {
    // The plus must be encoded as `%2B`, since a bare one in a query is read as a space.
    const publicArea = { ...visitor, publicAreaToken: 'a+b' };
    expect(build(publicArea).url.search).toBe('?token=a%2Bb');
    // An address that already holds a token keeps its own, here `next`, and gets no second one.
    const next = { baseUrl: 'https://backend.example/api/posts?offset=15&token=next', endpoint: '' };
    expect(build(publicArea, next).url.search).toBe('?offset=15&token=next');
  });
});

describe('headers', () => {
  it('say who is asking', () => {
    expect(build(visitor)).toMatchObject({
      credentials: 'include',
      headers: {
        'Corvane-App': 'app',
        'X-Corvane-App-Version': '4.6.000',
        'X-Corvane-Features': 'one,two',
        'X-Request-Id': 'request-1',
      },
    });
  });

  // Methods are compared in upper case, so `get` counts as safe too.
  it.each([
    ['get', undefined],
    ['HEAD', undefined],
    ['post', 'csrf-1'],
    ['DELETE', 'csrf-1'],
  ])('of %s have the token that protects changes: %s', (method, token) => {
    expect(build(user, { method }).headers['X-Csrf-Token']).toBe(token);
  });
});

describe('bodies', () => {
  it('go as JSON with POST and PUT only', () => {
    const body = { text: 'Hello' };
    const headers = { 'content-type': 'application/json; charset=UTF-8' };
    // Method and header name are in lower case on purpose. A second `Content-Type` in other case
    // would be joined to the first by `Headers`, and the exact comparison would fail.
    const sent = build(user, { method: 'put', body, headers });
    expect(sent.body).toBe('{"text":"Hello"}');
    expect(new Headers(sent.headers).get('Content-Type')).toBe('application/json; charset=UTF-8');
    expect(build(user, { body }).body).toBeUndefined();
  });

  it('that are forms go as they are', () => {
    const body = new FormData();
    const sent = build(user, { method: 'PUT', body });
    expect(sent.body).toBe(body);
    // The browser has to set this header itself, because it holds the boundary between the form's
    // parts.
    expect(sent.headers).not.toHaveProperty('Content-Type');
  });
});
