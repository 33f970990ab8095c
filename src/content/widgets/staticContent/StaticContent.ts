/*
 * Draws a stored piece of rich text and writes it back as a placeholder. The current design wraps
 * the text in an element of its own and may colour the card behind it; the older one puts the text
 * straight into the root. hasCurrentDesign decides for both the menu and the drawing, while
 * getCode has to find the text in either form.
 */
import { domUtil } from '../../../core/dom/domUtil';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { hasCurrentDesign, isMigratingWidgets } from '../settings/hasCurrentDesign';
import { readColour } from '../settings/readColour';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import './staticContent.css';

interface StaticContentValues extends WidgetValues {
  /** Shows behind the text while the widget is on a card. */
  color?: string;
  design?: string;
}

const contentClass = 'ui-commons__static_content__content_wrapper';

/** Text, pictures and links, which can stand on a card of their own. */
export class StaticContent extends ContentWidget<'background-color' | 'design'> {
  static readonly registryName = 'corvane.content.widgets.StaticContent';
  protected readonly kind = 'static-content';
  protected override readonly hasEditableParts = true;

  /** The text comes from the widget's markup in the editor, where it is written. */
  static getCode({ color, design, ...values }: StaticContentValues, wrapperMarkup = ''): string {
    // Without markup no widget is found; the content is then undefined, and writePlaceholder falls
    // back to an empty text.
    const widget = parseMarkup(wrapperMarkup).querySelector('.static-content-widget');
    // Widgets of the older design hold their text themselves.
    const content = widget?.querySelector(`:scope > .${contentClass}`) ?? widget;
    const options = { 'background-color': color, design: isMigratingWidgets() ? undefined : design };
    return writeStoredWidget(StaticContent.registryName, values, options, content?.innerHTML);
  }

  protected override get menu() {
    return hasCurrentDesign(this.config) ? ('vertical' as const) : undefined;
  }

  protected override getValues(): StaticContentValues {
    return { color: this.config['background-color'], design: this.config.design };
  }

  protected _initUI(root: HTMLElement): void {
    const { innerHTML = '', isEditor, onCard, 'background-color': background } = this.config;
    if (!hasCurrentDesign(this.config)) {
      // This design has no wrapper, so the root itself is marked as the editable element.
      root.classList.toggle('mceEditable', Boolean(isEditor));
      root.innerHTML = innerHTML;
      return;
    }
    root.classList.add('design-2');
    const editable = { contenteditable: isEditor ? 'true' : undefined };
    domUtil.createEl('div', contentClass, innerHTML, editable, root);
    // Off a card the colour stays stored but isn't drawn. readColour passes on only what the
    // browser accepts as a single colour: "red; position: fixed" gives undefined, so it can't add
    // a second style to the attribute written below.
    const colour = onCard && readColour(background);
    if (colour) root.setAttribute('style', `background-color: ${colour};`);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.StaticContent': typeof StaticContent;
  }
}
zarn.setModule(StaticContent.registryName, StaticContent);
