/*
 * Asks the shared widget menu for a vertical version that reflects a block's attributes, then
 * removes the buttons that the block can't use. The result is a promise, since the menu's renderer
 * is loaded first; callers must expect it to hold no menu.
 */
import type { BlockDefinition } from '../../../content/blocks/BlockDefinition';
import { zarn } from '../../../core/registry/zarn';
import { blockDialogs } from './blockDialogs';
import { hasSettings, isFramed } from './editBlockSettings';

/** The menu of a block, which is that of widgets; phones have none. */
export async function createBlockMenu(
  block: HTMLElement,
  definition: BlockDefinition,
): Promise<Element | null | undefined> {
  const read = (name: string) => block.getAttribute(name) ?? undefined;
  const renderWidgetOverlayMenu = await zarn.load('renderWidgetOverlayMenu');
  const groups = { onlyif: read('group-visibility-onlyif'), unless: read('group-visibility-unless') };
  const menu = renderWidgetOverlayMenu(
    '',
    {
      isEditor: true,
      onCard: read('on-card') === 'true',
      'device-visibility': read('device-visibility'),
      visibility: { environment: {}, groups },
    },
    'vertical',
  );
  // Does nothing when there is no menu or no such button.
  const remove = (operation: string) => menu?.querySelector(`[data-operation-type="${operation}"]`)?.remove();
  if (!isFramed(definition)) remove('toggle-card');
  // Either way of editing is enough to keep the button.
  if (!blockDialogs[definition.name] && !hasSettings(definition)) remove('edit');
  return menu;
}
