/*
 * Performs links that a server offers and compares the requests that reach a fake server.
 * linkStore turns a record's link into a HypermediaLink, which merges proposed values, the
 * caller's values and the session into one set of parameters. The store is shared by all tests, so
 * what one of them stores stays there for the next.
 */
import { expect, it } from 'vitest';
import { fakeServer } from '../requests/fakeServer';
import { linkStore } from './LinkStore';

const like = {
  href: 'https://other.example:8080/api/posts/5?x=1',
  method: 'POST',
  parameters: { limit: { value: 10 }, order: { value: 'new' } },
};

it('sends what the server proposes where the caller says nothing', async () => {
  const server = fakeServer(() => ({ body: { total: 1 } }));
  await expect(linkStore.performActionPromise({ links: { like } }, 'like', { limit: null })).resolves.toEqual(
    {
      total: 1,
    },
  );
  const path = '/api/posts/5?x=1';
  // The caller's null replaces the proposed 10; only a name that the caller leaves out, such as
  // order, keeps its proposal.
  expect(server.requests).toEqual([{ method: 'POST', path, body: { limit: null, order: 'new' } }]);
});

it("keeps the session of the record that carried the link over the caller's", async () => {
  const server = fakeServer();
  const error = {
    ref: 'error-1',
    sessionID: 'temporary',
    links: {
      update: { href: 'https://a.example/api/me', method: 'PUT', parameters: [{ id: 'a', value: 1 }] },
    },
  };
  // getLink finds the action only after this call has stored it. The link takes its sessionID from
  // the error, and perform merges that last, so it wins over the caller's.
  expect(linkStore.addLinksFromEntity(error).map(({ action }) => action)).toEqual(['update']);
  await linkStore.getLink('error-1', 'update')?.perform({ sessionID: 'mine' });
  expect(server.requests[0].body).toEqual({ a: 1, sessionID: 'temporary' });
});

it.each(['/api/posts/5', 'mailto:ada@example.com', ''])('sends nothing to the address "%s"', async (href) => {
  const server = fakeServer();
  // The link itself exists, so the reason is not "Link not found": perform rejects without a
  // reason when the address can't be used.
  await expect(linkStore.performActionPromise({ links: { go: { href } } }, 'go')).rejects.toBeUndefined();
  expect(server.requests).toEqual([]);
});

it('stores links by reference, and nothing for records without one', () => {
  const links = { b: like, a: like };
  expect(linkStore.addLinksFromEntity({ links })).toEqual([]);
  const stored = linkStore.addLinksFromEntity({ id: 'post-1', links }, 'id');
  expect(stored.map(({ action }) => action)).toEqual(['a', 'b']);
  expect(linkStore.getLink('post-1', 'b')).toBe(stored[1]);
  // Plain objects inherit a constructor, so only an own property may count as an action.
  expect(linkStore.hasAction({ links }, 'constructor')).toBe(false);
});

it('offers a call for every combination of choices', async () => {
  const server = fakeServer();
  const move = {
    href: like.href,
    parameters: { a: { enum: [1, 2] }, b: { enum: ['x', 'y'] }, c: { value: 0 } },
  };
  const calls = linkStore.getEnumCalls({ links: { move } }, 'move');
  for (const call of calls) await call({ c: 5 });
  const sent = server.requests.map(({ path }) => path.replace('/api/posts/5?x=1&', ''));
  // Two values each for a and b make four requests, with a changing fastest. c offers no choice,
  // so it multiplies nothing, and the caller's 5 replaces its proposed 0.
  expect(sent).toEqual(['a=1&b=x&c=5', 'a=2&b=x&c=5', 'a=1&b=y&c=5', 'a=2&b=y&c=5']);
  // A name without values leaves no combination at all, not one that lacks the name.
  expect(linkStore.getEnumPermutations({ a: [1], b: [] })).toEqual([]);
  expect(linkStore.getEnumCalls({ links: { like } }, 'like')).toEqual([]);
});
