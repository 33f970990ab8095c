/*
 * Lists loaders for the widget configuration: its dialogs, its overlay menu and a sortable list.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

export const widgetConfigModules: ModuleLoaders = {
  SortableList: () => import('../../widget-config/kit/SortableList').then((module) => module.SortableList),
  WidgetConfigDialog: () =>
    import('../../widget-config/schema/WidgetConfigDialog').then((module) => module.WidgetConfigDialog),
  // Without a then() this resolves to the whole module object, so the caller has to pick the
  // export, unlike with the other entries.
  WidgetSchemaPlayground: () => import('../../widget-config/schema/WidgetSchemaPlayground'),
  renderDialog: () => import('../../widget-config/frame/renderDialog').then((module) => module.renderDialog),
  renderWidgetOverlayMenu: () =>
    import('../../widget-config/frame/renderWidgetOverlayMenu').then(
      (module) => module.renderWidgetOverlayMenu,
    ),
};
