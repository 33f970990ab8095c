/*
 * Checks how the manager switches between spaces and reads their lists, with the API replaced by
 * spies. The list of spaces is answered at once, while each single space waits in a map until a
 * test resolves or rejects it. This lets the tests decide in which order answers arrive.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { HypermediaLink } from '../../core/links/HypermediaLink';
import type { Space } from '../../core/records/space';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { SpaceMgr } from './SpaceMgr';
import { tasks } from './tasks';

vi.mock('../../core/texts/editorTexts', () => ({ loadEditorTexts: async () => {} }));

const spaces = ['sales', 'plants'].map((id): Space => ({ id, name: `<b>${id}</b> & more` }));
/**
 * The open calls by space ID. Asking again for a space replaces its entry, so a test gets hold of
 * the newest call.
 */
const answers = new Map<string, PendingCall<Space>>();

beforeEach(() => {
  vi.restoreAllMocks();
  // The tasks are shared by all managers, so answers kept from one test would spare the next one
  // its requests.
  tasks.removeAll();
  answers.clear();
  // Without a user, getSpaces returns an empty object and there would be no default space.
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
  // Needs no answer from the map, because the manager makes the entry for all spaces itself.
  await manager.switchToDefaultSpace();
  expect(manager.currentSpace?.id).toBe('all');
  return manager;
}

// In the third case "all" is already shown, yet it must start a switch of its own to overtake
// "sales". In the last one the first and third switch share a request, but just the third may
// announce the space.
test.each([
  [['sales', 'plants'], 'plants', ['plants']],
  // Such as by a double click.
  [['sales', 'sales'], 'sales', ['sales']],
  [['sales', 'all'], 'all', ['all']],
  [['sales', 'plants', 'sales'], 'sales', ['sales']],
])('of the switches to %j the latest one counts', async (ids, shown, announced) => {
  const manager = await createManager();
  const seen: string[] = [];
  manager.on('currentSpaceChanged', ({ newValue }) => seen.push(newValue.id));
  // Each call registers its switch before it returns, so all of them overlap.
  const switches = ids.map((id) => manager.switchSpace(id));
  await Promise.resolve();
  // The later answer comes first.
  for (const space of spaces.toReversed()) answers.get(space.id)?.resolve(space);
  expect((await Promise.all(switches)).at(-1)?.id).toBe(shown);
  // The change is announced through emitAsync, so its listeners get another turn before the check.
  await Promise.resolve();
  expect([manager.currentSpace?.id, seen]).toEqual([shown, announced]);
});

test('a switch that fails leaves the space, and the next try asks again', async () => {
  const manager = await createManager();
  const first = manager.switchSpace('sales');
  answers.get('sales')?.reject({ type: 'NotFoundException' });
  await expect(first).rejects.toEqual({ type: 'NotFoundException' });
  expect(manager.currentSpace?.id).toBe('all');
  // This must create a new call; if the failed one were kept, the switch would be rejected again.
  const second = manager.switchSpace('sales');
  answers.get('sales')?.resolve(spaces[0]);
  expect((await second)?.id).toBe('sales');
});

test('without the space of the last visit, work goes on in the usual one', async () => {
  storageMgr.setItem('selectedSpaceID', 'gone');
  const manager = new SpaceMgr();
  const started = manager.start();
  // The manager first shows the default space and asks for the stored one afterwards, so the call
  // is not there at once.
  await vi.waitFor(() => expect(answers.has('gone')).toBe(true));
  answers.get('gone')?.reject({ type: 'NotFoundException' });
  await started;
  expect(manager.currentSpace?.id).toBe('all');
});

test('a space without plugins and installations has empty lists, however the server says it', async () => {
  vi.spyOn(HypermediaLink.prototype, 'perform').mockReturnValue(new PendingCall().resolve({}));
  const manager = await createManager();
  const list = { href: '/api/list', method: 'GET' } as const;
  // The keys are the action names that the manager looks up, and GET is the method it accepts for
  // cached reads.
  const space = { ...spaces[0], links: { plugins: list, installations_administrated: list } };
  expect(await manager.getPlugins(undefined, space)).toEqual({ data: [], total: 0 });
  expect(await manager.getInstallations('news', space)).toEqual({ data: [] });
});

test('a listener can keep the space', async () => {
  const manager = await createManager();
  manager.on('currentSpaceChangeAttempt', ({ veto }) => veto());
  expect((await manager.switchSpace('sales'))?.id).toBe('all');
  // The refusal comes before anything is requested.
  expect(api.getSpace).not.toHaveBeenCalled();
});

test('the first page of the list is led by the entry for all spaces, and names are plain', async () => {
  const manager = await createManager();
  const [first, later] = [await manager.getSpaces(), await manager.getSpaces({ offset: 10 })];
  expect(first.data?.map(({ name }) => name)).toEqual(['', 'sales & more', 'plants & more']);
  // The entry for all spaces adds one to the total of 2 on both pages, but is listed on the first
  // alone.
  expect([first.total, later.total, later.data?.length]).toEqual([3, 3, 2]);
  await expect(manager.getSpace('')).rejects.toThrow('Invalid spaceId: ');
});
