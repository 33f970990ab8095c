import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitizeFlat } from '../../core/dom/sanitize';
import { removeNoneValues } from '../../core/util/common';
import type { VisibilityCondition, WidgetConfig, WidgetValues, WidgetVisibility } from './WidgetConfig';

/*
 * Stored texts hold each widget as a placeholder: an element that names the widget's module and carries its settings.
 *
 *     <div data-widget-src="internal://corvane.content.widgets.Button" data-widget-type="Button"
 *       data-widget-title="Canteen" data-widget-on-card="true" data-widget-conf-href="…">Today’s menu</div>
 */

const scheme = 'internal://';
const optionPrefix = 'data-widget-conf-';

/** Placeholders that are still to be shown; the editor empties the attribute of those that it shows as they are. */
export const placeholderSelector = '[data-widget-src]:not([data-widget-src=""])';

/** A placeholder as it was read from a text. */
export interface StoredWidget {
  el: HTMLElement;
  /** Registry name of the widget's class. */
  location: string;
  title: string;
  titleLink?: string;
  onCard: boolean;
  version?: string;
  visibility: WidgetVisibility;
  config: WidgetConfig;
  /** What a widget that may be empty has said of itself. */
  isHidden?: boolean;
  /** Ends what keeps the widget's place until it comes. */
  giveUpRoom?: () => void;
}

/** What a placeholder says. */
export function readStoredWidget(el: HTMLElement, isEditor: boolean): StoredWidget {
  const attributes = Object.fromEntries([...el.attributes].map(({ name, value }) => [name, value]));
  const options = Object.entries(attributes).filter(([name]) => name.startsWith(optionPrefix));
  const readCondition = (subject: string): VisibilityCondition => ({
    onlyif: attributes[`data-widget-visible-onlyif-${subject}`],
    unless: attributes[`data-widget-visible-unless-${subject}`],
  });
  const title = sanitizeFlat(attributes['data-widget-title']);
  const onCard = attributes['data-widget-on-card'] === 'true';
  const visibility = { environment: readCondition('environment'), groups: readCondition('groups') };
  return {
    el,
    location: (attributes['data-widget-src'] ?? '').replace(scheme, ''),
    title,
    titleLink: attributes['data-widget-title-link'],
    onCard,
    version: attributes['data-widget-version'],
    visibility,
    config: {
      ...Object.fromEntries(options.map(([name, value]) => [name.slice(optionPrefix.length), value])),
      innerHTML: el.innerHTML,
      outerHTML: el.outerHTML,
      attributes,
      visibility,
      isEditor,
      hasTitle: Boolean(title),
      onCard,
    },
  };
}

/** Titles are plain text, which older ones hold with character entities. One that nobody has changed stays as it is. */
function writeTitle({ widgetTitle, attributes }: WidgetValues): string {
  const former = attributes?.['data-widget-title'] ?? '';
  return (widgetTitle ?? '') === sanitizeFlat(former) ? former : sanitizeFlat(widgetTitle);
}

/** The short name of a widget's class, such as "Button". */
export const extractWidgetType = (registryName = ''): string =>
  registryName.slice(registryName.lastIndexOf('.') + 1);

/** The attributes that the placeholders of all widgets have. */
export function buildWidgetAttributes(registryName: string, values: WidgetValues) {
  return {
    'data-widget-src': scheme + registryName,
    'data-widget-type': extractWidgetType(registryName),
    'data-widget-title': writeTitle(values),
    'data-widget-on-card': values.onCard,
    'data-widget-visible-onlyif-groups': values.groupVisibility,
    'data-widget-conf-device-visibility': values.deviceVisibility,
  };
}

/** An element with these attributes and this markup; attributes without a value are left out. */
export function writePlaceholder(attributes: Record<string, unknown>, content = ''): string {
  // In a document of its own, where the content loads and runs nothing.
  const placeholder = parseMarkup('').ownerDocument.createElement('div');
  for (const [name, value] of Object.entries(removeNoneValues(attributes))) {
    placeholder.setAttribute(name, String(value));
  }
  placeholder.innerHTML = content;
  return placeholder.outerHTML;
}

/**
 * The placeholder to store for a widget: the attributes that it was stored with, the values over them. An option
 * without a value is taken away; one that isn't named stays as it was.
 */
export function writeStoredWidget(
  registryName: string,
  values: WidgetValues,
  options: Record<string, unknown> = {},
  content?: string,
): string {
  const named = Object.entries(options).map(([name, value]) => [optionPrefix + name, value]);
  return writePlaceholder(
    { ...values.attributes, ...buildWidgetAttributes(registryName, values), ...Object.fromEntries(named) },
    content,
  );
}
