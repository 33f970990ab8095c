import { act, render, screen } from '@testing-library/react';
import { Suspense } from 'react';
import { expect, test } from 'vitest';
import { fakeServer } from '../requests/fakeServer';
import { loadMicroFrontend, MicroFrontendLoadError } from './loadMicroFrontend';
import { discoverMicroFrontends, getMicroFrontends, useMicroFrontends } from './microFrontends';

function Names() {
  return <p>{Object.keys(useMicroFrontends()).join() || 'none'}</p>;
}

test('a failed question means that there are no parts, until a later one succeeds', async () => {
  const found = { chat: { frontend: '/chat.js#startChat', backend: '/chat' } };
  let isUp = false;
  const server = fakeServer(() => (isUp ? { body: found } : { status: 503 }));
  await expect(discoverMicroFrontends()).rejects.toMatchObject({ status: 503 });
  expect(getMicroFrontends()).toBeNull();

  await act(async () => {
    render(
      <Suspense fallback="waiting">
        <Names />
      </Suspense>,
    );
  });
  expect(await screen.findByText('none')).toBeDefined();
  expect(server.requests).toHaveLength(2);

  isUp = true;
  await act(async () => void (await discoverMicroFrontends()));
  expect(screen.getByText('chat')).toBeDefined();
  expect(await discoverMicroFrontends()).toBe(getMicroFrontends());
  expect(server.requests).toHaveLength(3);
});

test('a script is loaded once, and again after a failure', async () => {
  const scripts = () => [...document.querySelectorAll('script')];
  const failing = loadMicroFrontend('/part.js');
  scripts()[0].dispatchEvent(new Event('error'));
  await expect(failing).rejects.toThrow(new MicroFrontendLoadError('/part.js'));

  const loads = [loadMicroFrontend('/part.js'), loadMicroFrontend('/part.js')];
  expect(scripts().map((script) => script.getAttribute('src'))).toEqual(['/part.js']);
  scripts()[0].dispatchEvent(new Event('load'));
  await Promise.all(loads);
});
