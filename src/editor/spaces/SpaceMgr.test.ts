import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import type { Space } from '../../core/records/space';
import { authMgr } from '../../core/session/authMgr';
import { SpaceMgr } from './SpaceMgr';

const spaces = ['sales', 'plants'].map((id): Space => ({ id, name: `<b>${id}</b> & more` }));
const answers = new Map<string, PendingCall<Space>>();

beforeEach(() => {
  vi.restoreAllMocks();
  answers.clear();
  vi.spyOn(authMgr, 'getUser').mockReturnValue({ id: 'ada' } as ReturnType<typeof authMgr.getUser>);
  vi.spyOn(authMgr, 'overwritePlugins').mockReturnValue();
  vi.spyOn(api, 'getSpaces').mockImplementation(() =>
    new PendingCall<{ data: Space[]; total: number }>().resolve({ data: spaces, total: 2 }),
  );
  vi.spyOn(api, 'getSpace').mockImplementation((id) => {
    const call = new PendingCall<Space>();
    answers.set(id, call);
    return call;
  });
});

/** A manager that shows all spaces. */
async function createManager() {
  const manager = new SpaceMgr();
  await manager.switchToDefaultSpace();
  expect(manager.currentSpace?.id).toBe('all');
  return manager;
}

test('of two switches the latest one counts, whichever answer comes last', async () => {
  const manager = await createManager();
  const seen: string[] = [];
  manager.on('currentSpaceChanged', ({ newValue }) => seen.push(newValue.id));
  const first = manager.switchSpace('sales').catch(() => null);
  const second = manager.switchSpace('plants');
  answers.get('plants')?.resolve(spaces[1]);
  answers.get('sales')?.resolve(spaces[0]);
  await Promise.all([first, second]);
  await Promise.resolve();
  expect([manager.currentSpace?.id, seen]).toEqual(['plants', ['plants']]);
});

test('a listener can keep the space', async () => {
  const manager = await createManager();
  manager.on('currentSpaceChangeAttempt', ({ veto }) => veto());
  expect((await manager.switchSpace('sales'))?.id).toBe('all');
  expect(api.getSpace).not.toHaveBeenCalled();
});

test('the first page of the list is led by the entry for all spaces, and names are plain', async () => {
  const manager = await createManager();
  const [first, later] = [await manager.getSpaces(), await manager.getSpaces({ offset: 10 })];
  expect(first.data?.map(({ name }) => name)).toEqual(['', 'sales & more', 'plants & more']);
  expect([first.total, later.total, later.data?.length]).toEqual([3, 3, 2]);
  await expect(manager.getSpace('')).rejects.toThrow('Invalid spaceId: ');
});
