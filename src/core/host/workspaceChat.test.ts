/*
 * Checks that a failed connection is forgotten, while a successful one is kept for later calls.
 */
import { expect, test, vi } from 'vitest';
import { getWorkspaceChat, type WorkspaceChat } from './workspaceChat';

test('a workspace chat that did not answer is asked again', async () => {
  await expect(getWorkspaceChat()).rejects.toThrow('does not answer');
  const host = { initialize: vi.fn() } as Partial<WorkspaceChat> as WorkspaceChat;
  window.workspaceChat = host;
  expect(await getWorkspaceChat()).toBe(host);
  // A second connection would call initialize again.
  await getWorkspaceChat();
  expect(host.initialize).toHaveBeenCalledOnce();
});
