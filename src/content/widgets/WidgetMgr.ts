import { renewClient } from '../../core/navigation/renewClient';
import { isScriptLost } from '../../core/registry/importBundle';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { PerformanceTracker } from '../../core/tracking/PerformanceTracker';
import { loadImages } from '../../toolkit/images/loadImages';
import type { ContentWidget, WidgetClass } from './ContentWidget';
import { checkWidgetVisibility } from './checkWidgetVisibility';
import { PROTECTED_CLASS } from './editor/editorAttributes';
import { keepStoredWidget } from './editor/keepStoredWidget';
import { followWidgetLink } from './followWidgetLink';
import { keepRoom } from './keepRoom';
import { showWithoutCode } from './showWithoutCode';
import { extractWidgetType, placeholderSelector, readStoredWidget, type StoredWidget } from './storedWidget';
import { widgetLoader } from './widgetLoader';
import { wrapWidget } from './wrapWidget';
import './widgets.css';

/**
 * Puts live widgets in the place of the placeholders of a text. Each text that is shown has a manager of its own. After
 * `dispose`, `render` takes it up again.
 */
export class WidgetMgr {
  /** In the order in which they came. */
  _widgets: ContentWidget[] = [];
  appResumeID?: string;
  /** Called with each widget that has taken its place, and its title. */
  onPlaced?: (wrapper: HTMLElement) => void;
  private readonly roots = new Set<HTMLElement>();

  constructor(
    private readonly appResumeKey: string,
    readonly _isEditor = false,
  ) {
    this.listenForResume();
  }

  /** Shows the widgets below the element, each as soon as it has come; resolves when all have come or failed. */
  async render(root: HTMLElement | null | undefined): Promise<void> {
    if (!root?.querySelectorAll) return;
    const mark = PerformanceTracker.start('render_widgets');
    this.listenForResume();
    if (!this._isEditor) {
      this.roots.add(root);
      root.addEventListener('click', followWidgetLink);
    }
    await this.renderInside(root, root);
    PerformanceTracker.finishPaint(mark, { total: this._widgets.length, types: countTypes(this._widgets) });
  }

  /** Brings up to date what widgets show, and the sliders of news that stand in the text as blocks. */
  refreshWidgets(): void {
    for (const widget of this._widgets) widget.refresh?.();
    for (const root of this.roots) {
      for (const slider of root.querySelectorAll('news-slider-block'))
        slider.setAttribute('updated', String(Date.now()));
    }
  }

  /** Ends the widgets shown so far, and those that are still on their way. */
  disposeWidgets(): void {
    const widgets = this._widgets;
    this._widgets = [];
    for (const widget of widgets) widget.dispose();
  }

  dispose(): void {
    this.disposeWidgets();
    for (const root of this.roots) root.removeEventListener('click', followWidgetLink);
    this.roots.clear();
    zarn.find('corvane.appResumeMgr')?.unsubscribe(this.appResumeID);
    this.appResumeID = undefined;
  }

  private listenForResume(): void {
    this.appResumeID ??= zarn
      .find('corvane.appResumeMgr')
      ?.subscribe(this.appResumeKey, () => this.refreshWidgets());
  }

  /** Widgets may hold others, which come after them. */
  private async renderInside(element: HTMLElement, root: HTMLElement): Promise<void> {
    const found = [...element.querySelectorAll<HTMLElement>(placeholderSelector)];
    const outermost = found.filter((el) => !el.parentElement?.closest(placeholderSelector));
    for (const el of outermost) el.classList.remove(PROTECTED_CLASS, 'mceEditable');
    await Promise.all(outermost.map((el) => this.renderWidget(readStoredWidget(el, this._isEditor), root)));
  }

  private async renderWidget(stored: StoredWidget, root: HTMLElement): Promise<void> {
    const widgets = this._widgets;
    const widget = await this.load(stored).catch((error: Error) => {
      console.debug(`"${stored.location}" is left out: ${error.message}`);
      if (this._isEditor) keepStoredWidget(stored);
      else if (isScriptLost(error)) {
        stored.giveUpRoom?.();
        showWithoutCode(stored.el);
        void renewClient();
      } else stored.el.remove();
    });
    if (!widget) return;
    if (widgets !== this._widgets) return widget.dispose();
    widgets.push(widget);
    const wrapper = wrapWidget(widget, stored);
    widget.registerHandler?.({ content: root, scroller: root.firstElementChild });
    stored.el.replaceWith(wrapper);
    if (!this._isEditor) loadImages(wrapper, true);
    widget.afterRender?.(root);
    this.onPlaced?.(wrapper);
    await this.renderInside(wrapper, root);
  }

  private async load(stored: StoredWidget): Promise<ContentWidget> {
    const { location, version, visibility, config } = stored;
    await checkWidgetVisibility({
      opts: visibility,
      variables: { user: authMgr.getUser() },
      isEditor: this._isEditor,
      deviceVisibility: config['device-visibility'],
    });
    if (config['hide-if-empty']) {
      const setHidden = (isHidden: boolean) => (element: Element) => {
        stored.isHidden = isHidden;
        element.closest('.content-widget-wrapper')?.classList.toggle('hide-widget', isHidden);
      };
      Object.assign(config, { onHide: setHidden(true), onShow: setHidden(false) });
    }
    if (!this._isEditor) stored.giveUpRoom = keepRoom(stored);
    return widgetLoader.load(location, { version, config });
  }
}

/** How many widgets of each class there are. */
function countTypes(widgets: ContentWidget[]): Record<string, number> {
  const types: Record<string, number> = {};
  for (const widget of widgets) {
    const { registryName } = widget.constructor as unknown as WidgetClass;
    const type = extractWidgetType(registryName);
    types[type] = (types[type] ?? 0) + 1;
  }
  return types;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgetMgr': typeof WidgetMgr;
  }
}
zarn.setModule('corvane.content.widgetMgr', WidgetMgr);
