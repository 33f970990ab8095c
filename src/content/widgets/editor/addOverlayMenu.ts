import { zarn } from '../../../core/registry/zarn';
import type { WidgetConfig } from '../WidgetConfig';

export type MenuOrientation = 'vertical' | 'horizontal';

/** What is known of a widget that is being edited. */
interface EditedWidget {
  widget: HTMLElement | null;
  widgetId: string;
  config: WidgetConfig;
}

/** Gives a widget that is being edited its menu. Without it, the widget can still be read and written in. */
export async function addOverlayMenu(
  { widget, widgetId, config }: EditedWidget,
  orientation: MenuOrientation,
): Promise<void> {
  try {
    const renderWidgetOverlayMenu = await zarn.load('renderWidgetOverlayMenu');
    const menu = renderWidgetOverlayMenu(widgetId, config, orientation);
    if (menu) widget?.append(menu);
  } catch (error) {
    console.error('A widget has no menu', error);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    /** The menu with which a widget is set up or removed, as plain elements; nothing where none is shown. */
    renderWidgetOverlayMenu: (
      widgetId: string,
      config: WidgetConfig,
      orientation: MenuOrientation,
    ) => Element | null | undefined;
  }
}
