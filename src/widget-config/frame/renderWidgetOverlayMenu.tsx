import type { MenuOrientation } from '../../content/widgets/editor/addOverlayMenu';
import { splitIds } from '../../content/widgets/settings/groupList';
import type { VisibilityCondition, WidgetConfig } from '../../content/widgets/WidgetConfig';
import { renderInto } from '../../core/dom/componentRoots';
import { unmountNode } from '../../core/dom/unmountNode';
import { vel } from '../../core/root/vel';
import { WidgetOverlayMenu } from './WidgetOverlayMenu';

/** How many groups alone see a widget or, as a negative number, how many don't. */
function countGroupVisibility({ onlyif, unless }: VisibilityCondition = {}): number {
  return splitIds(onlyif).length || -splitIds(unless).length;
}

/** The menu of a widget in the editor, as elements that need no script; phones have none. */
export function renderWidgetOverlayMenu(
  widgetId: string,
  config: WidgetConfig,
  orientation: MenuOrientation = 'vertical',
): Element | null {
  if (!config.isEditor || vel.mobile) return null;
  const host = document.createElement('div');
  renderInto(
    host,
    <WidgetOverlayMenu
      {...{ widgetId, orientation }}
      onCard={config.onCard}
      deviceVisibility={config['device-visibility']}
      groupCount={countGroupVisibility(config.visibility?.groups)}
    />,
  );
  const menu = host.firstElementChild?.cloneNode(true) as Element;
  unmountNode(host);
  return menu;
}
