import { expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import type { SessionUser } from '../../core/records/user';
import { fakeServer } from '../../core/requests/fakeServer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { followOtherWindows } from './followOtherWindows';

test("once somebody else has signed in, the page sends and stores nothing more in its user's name", async () => {
  vel.reload = vi.fn();
  const server = fakeServer();
  authMgr._applySessionInfo({ sessionID: 's1', user: { id: 'ada' } as SessionUser });
  followOtherWindows();
  expect(vel.reload).not.toHaveBeenCalled();

  const maria = { sessionID: 's2', user: { id: 'maria' } };
  storageMgr.setItem('sessionInfo', maria);
  window.dispatchEvent(new Event('storage'));
  expect(vel.reload).toHaveBeenCalledOnce();
  void api.updateUserConfig({ chatOptOut: true });
  authMgr._applySessionInfo({ sessionID: 's3', user: { id: 'ada' } as SessionUser });
  await new Promise((resolve) => setTimeout(resolve));
  expect(server.requests).toEqual([]);
  expect(storageMgr.getItem('sessionInfo')).toEqual(maria);
});
