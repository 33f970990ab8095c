import type { ModuleLoaders } from '../../core/registry/zarn';

export const widgetConfigModules: ModuleLoaders = {
  renderDialog: () => import('../../widget-config/frame/renderDialog').then((module) => module.renderDialog),
  renderWidgetOverlayMenu: () =>
    import('../../widget-config/frame/renderWidgetOverlayMenu').then(
      (module) => module.renderWidgetOverlayMenu,
    ),
};
