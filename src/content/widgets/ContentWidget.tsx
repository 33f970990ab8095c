import type { ReactNode } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { randomText } from '../../core/util/randomText';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { ThemeProvider } from '../../toolkit/theme/ThemeProvider';
import { addOverlayMenu, type MenuOrientation } from './editor/addOverlayMenu';
import {
  editorAttributes,
  MENU_CONTAINER_CLASS,
  NESTED_EDITABLES_CLASS,
  PROTECTED_CLASS,
} from './editor/editorAttributes';
import { encodeBase64Json } from './settings/dataCodecs';
import type { WidgetConfig, WidgetValues } from './WidgetConfig';

/** What a widget's class offers beside its instances. */
export interface WidgetClass {
  new (config?: WidgetConfig): ContentWidget;
  readonly registryName: string;
  /** Texts that ask for another major version don't get the widget. */
  readonly version?: string;
  /**
   * The placeholder to store for these values; what is written inside a widget comes from its markup in the editor.
   * Without it, the widget can't be edited and stays as it is stored.
   */
  getCode?(values: WidgetValues, wrapperMarkup?: string, isEdit?: boolean): string;
}

/**
 * A part of a page that does more than text: the base of all of them. `Option` names the settings that it is stored
 * with. A widget fills its element in `_initUI`; while its page is edited, with markup that needs no script.
 */
export abstract class ContentWidget<Option extends string = never> {
  /** "button" gives the element .button-widget in a .button-wrapper. */
  protected abstract readonly kind: string;
  /** Editors write inside the widget. */
  protected readonly hasEditableParts: boolean = false;
  readonly widgetId = randomText(21);
  widget: HTMLElement | null = null;
  /** It may turn out to have nothing to show, and then calls the configuration's `onHide`. */
  readonly mayBeEmpty?: boolean;
  private built?: Promise<HTMLElement>;

  constructor(readonly config: WidgetConfig<Option> = {}) {}

  /** Which way the editor's menu for this widget runs; none for a widget without one. */
  protected get menu(): MenuOrientation | undefined {
    return 'vertical';
  }

  /** Whether the widget shows without the title, or the card, that it is stored with. */
  get ignoreTitle(): boolean {
    return false;
  }
  get ignoreOnCard(): boolean {
    return false;
  }

  get wrapperClassName(): string {
    const whileEdited = [
      PROTECTED_CLASS,
      this.menu && MENU_CONTAINER_CLASS,
      this.hasEditableParts && NESTED_EDITABLES_CLASS,
    ];
    return [`${this.kind}-wrapper`, ...(this.config.isEditor ? whileEdited : [])].filter(Boolean).join(' ');
  }

  /** Attributes of the element around the widget and its title: in the editor, what `getCode` will be given. */
  getWrapperAttributes({ title, onCard }: { title?: string; onCard?: boolean }): Record<string, string> {
    const { isEditor, visibility, attributes } = this.config;
    if (!isEditor) return {};
    const values: WidgetValues = {
      widgetTitle: title || undefined,
      onCard,
      deviceVisibility: this.config['device-visibility'],
      groupVisibility: visibility?.groups.onlyif,
      attributes,
      ...this.getValues(),
    };
    return {
      [editorAttributes.src]: (this.constructor as unknown as WidgetClass).registryName,
      [editorAttributes.widgetID]: this.widgetId,
      [editorAttributes.values]: encodeBase64Json(values),
    };
  }

  /** The widget's element, which the first call builds. */
  getWidget(): Promise<HTMLElement> {
    this.built ??= this.build();
    return this.built;
  }

  /** Runs once the widget stands in the page; `root` holds the whole text. */
  afterRender?(root: HTMLElement): void;
  /** Receives what scrolls around the widget. */
  registerHandler?(around: { content: HTMLElement; scroller: Element | null }): void;
  /** Brings the widget up to date, as when the reader comes back to the client. */
  refresh?(): void;

  dispose(): void {
    unmountNode(this.widget);
  }

  /** The fields that this widget adds to its values. */
  protected getValues(): object {
    return {};
  }

  protected createRoot(): HTMLElement {
    return domUtil.createEl('div', `${this.kind}-widget`);
  }

  /** Fills the widget's element. */
  protected abstract _initUI(root: HTMLElement): void | Promise<void>;

  /** Draws components into the widget's element; the editor gets them as plain markup, which is stored. */
  protected draw(view: ReactNode, root = this.widget as HTMLElement): void {
    if (!this.config.isEditor) {
      renderThemed(root, view);
      return;
    }
    const host = document.createElement('div');
    renderInto(host, <ThemeProvider>{view}</ThemeProvider>);
    root.innerHTML = host.innerHTML;
    unmountNode(host);
  }

  private async build(): Promise<HTMLElement> {
    this.widget = this.createRoot();
    await this._initUI(this.widget);
    if (this.config.isEditor && this.menu) await addOverlayMenu(this, this.menu);
    return this.widget;
  }
}
