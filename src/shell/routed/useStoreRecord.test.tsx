/*
 * Tests the loading, failure, refresh and abort behaviour of useStoreRecord through
 * useInstallation, with the real store and a replaced request method. Records outlive a test in
 * that store, so it is flushed after each one.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import type { Installation } from '../../core/records/installation';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { RequestAbortedError } from '../../core/requests/errors';
import { AppStore } from '../../core/store/AppStore';
import { SliceActionType } from '../../core/store/SliceActionType';
import { useInstallation } from './useInstallation';

const page: Installation = { id: 'p', pluginID: 'page' };
const forgetAll = () => act(() => void AppStore.dispatch({ type: SliceActionType.INSTALLATION_FLUSH }));

afterEach(() => {
  forgetAll();
  vi.restoreAllMocks();
});

test('a record that could not be loaded comes with a later try, and stays while its successor is loaded', async () => {
  const load = vi.spyOn(installationsApi, 'getById').mockRejectedValueOnce(new Error('no'));
  const { result } = renderHook(() => useInstallation('p'));
  expect(result.current.isLoading).toBe(true);
  await waitFor(() => expect(result.current).toMatchObject({ isError: true, isLoading: false }));

  load.mockResolvedValueOnce(page);
  // The effect does not try again after a failure, because the record is still absent and nothing
  // it depends on has changed; only refresh starts this second request.
  await act(() => result.current.refresh());
  expect(result.current).toMatchObject({ result: page, isError: false });

  // Must be queued before the flush, which starts the next load at once.
  load.mockResolvedValueOnce({ ...page, contentType: 'new' });
  forgetAll();
  // The store is empty here and the answer still pending, so this page comes from the hook's own
  // state.
  expect(result.current).toMatchObject({ result: page, isLoading: false });
  await waitFor(() => expect(result.current.result?.contentType).toBe('new'));
});

test('leaving the view gives the request up; without an id there is none', async () => {
  const signals: (AbortSignal | undefined)[] = [];
  vi.spyOn(installationsApi, 'getById').mockImplementation((_, signal) => {
    signals.push(signal);
    return new Promise((_resolve, reject) => {
      signal?.addEventListener('abort', () => reject(new RequestAbortedError()));
    });
  });
  expect(renderHook(() => useInstallation()).result.current.isLoading).toBe(false);
  renderHook(() => useInstallation('p')).unmount();
  // A single entry also proves that the hook without an id sent no request.
  expect(signals.map((signal) => signal?.aborted)).toEqual([true]);
});
