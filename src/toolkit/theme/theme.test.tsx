/*
 * Follows a branch's colours from a mocked session through `initClientTheme` into the theme slot,
 * and on to a component that reads them with `useTheme`. The steps share one slot and one
 * subscriber, so each starts from the look that the previous one left.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { Branch } from '../../core/records/branch';
import { sessionEvents } from '../../core/session/sessionEvents';
import { defaultTheme, getTheme, setTheme, themeSlot } from '../../core/slots/themeSlot';
import { useTheme } from './useTheme';

/**
 * Hoisted so that the equally hoisted mock can refer to it; `getBranch` reads `current` at each
 * call.
 */
const branch = vi.hoisted(() => ({ current: null as Branch | null }));
vi.mock('../../core/session/authMgr', async () => {
  const { sessionEvents } = await import('../../core/session/sessionEvents');
  return { authMgr: { on: sessionEvents.on.bind(sessionEvents), getBranch: () => branch.current } };
});
const { initClientTheme } = await import('./initClientTheme');

function Colour() {
  const { bgColor, client } = useTheme();
  return <p>{`${bgColor} ${client?.isWeb}`}</p>;
}

test('the branch colours reach components, and only a changed look renders anew', () => {
  const sets = vi.fn();
  themeSlot.subscribe(sets);
  const withColour = (backgroundColor?: string): Branch => ({
    id: '1',
    slug: 'demo',
    colors: { backgroundColor, textColor: '#ffffff' },
  });

  branch.current = withColour('#123456');
  initClientTheme();
  render(<Colour />);
  expect(screen.getByText('#123456 true')).toBeTruthy();
  expect(getTheme()).toMatchObject({
    logoURL: '',
    textColor: '#ffffff',
    colors: { clientPrimary: '#123456' },
  });

  // The look equals the theme key by key, so `update` returns before setting it.
  sessionEvents.emit('branchChanged');
  expect(sets).toHaveBeenCalledTimes(1);

  branch.current = withColour('#654321');
  act(() => void sessionEvents.emit('branchChanged'));
  expect(screen.getByText('#654321 true')).toBeTruthy();
  expect(sets).toHaveBeenCalledTimes(2);

  // Now the look has no `textColor` key, so the old one survives. `bgColor` is there as undefined
  // and overwrites, while the palette falls back to its former `clientPrimary`.
  branch.current = withColour(undefined);
  act(() => void sessionEvents.emit('branchChanged'));
  expect(getTheme()).toMatchObject({
    bgColor: undefined,
    textColor: '#ffffff',
    colors: { clientPrimary: '#654321' },
  });
  setTheme(defaultTheme);
});
