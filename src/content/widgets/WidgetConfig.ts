/** Where or for whom something shows: a keyword, or group ids joined by commas. */
export interface VisibilityCondition {
  onlyif?: string;
  unless?: string;
}

export interface WidgetVisibility {
  environment: VisibilityCondition;
  groups: VisibilityCondition;
}

/** What every widget may be set to, whatever it shows. */
type CommonOption = 'device-visibility' | 'id';

/** What a widget is made with: its stored options as texts, by their names, and what surrounds it. */
export type WidgetConfig<Option extends string = never> = { [Name in CommonOption | Option]?: string } & {
  /** A widget that may be empty can set it to false. */
  'hide-if-empty'?: string | boolean;
  innerHTML?: string;
  /** The whole placeholder. */
  outerHTML?: string;
  /** Every attribute that the placeholder is stored with, also those that nobody knows. */
  attributes?: Record<string, string>;
  visibility?: WidgetVisibility;
  /** The page is being edited. */
  isEditor?: boolean;
  hasTitle?: boolean;
  onCard?: boolean;
  /** Where the title leads; a widget may set it when it is made. */
  titleLink?: string;
  /** A widget that may be empty calls them when it turns out so, or no longer. */
  onHide?(element: Element): void;
  onShow?(element: Element): void;
};

/** A widget as its dialog and the editor handle it; each widget adds fields of its own. */
export interface WidgetValues {
  widgetTitle?: string;
  onCard?: boolean;
  deviceVisibility?: string;
  groupVisibility?: string;
  attributes?: Record<string, string | undefined>;
}
