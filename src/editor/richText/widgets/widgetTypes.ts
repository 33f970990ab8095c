import { FeatureFlag } from '../../../core/environment/FeatureFlag';
import { featureFlags } from '../../../core/environment/featureFlags';
import { EditorContentType } from '../../form/EditorContentType';

/** The widgets of the menu in its order, with the names of their classes. Two of them are forms of the same class. */
export const widgetTypes = {
  'static-content': 'StaticContent',
  infobox: 'Infobox',
  'hero-image': 'HeroImage',
  button: 'Button',
  'link-tiles': 'QuickLinks',
  'link-list': 'QuickLinks',
  accordion: 'Accordion',
  'file-list': 'FileList',
  portfolio: 'Portfolio',
  'news-stage': 'NewsStage',
  'news-feed': 'NewsFeed',
  'create-post': 'CreatePost',
  'user-profile': 'UserProfile',
  navigation: 'Navigation',
  plugin: 'Plugin',
} as const;
export type WidgetType = keyof typeof widgetTypes;

/** The form that the dialog of such a widget opens with. */
export const widgetForms: Partial<Record<WidgetType, string>> = {
  'link-list': 'list',
  'link-tiles': 'tiles',
};

const intranet = FeatureFlag.INTRANET_CONTENT_WIDGETS;

/** Which of these flags lets people add a widget to pages. */
const pageFlags: Record<WidgetType, FeatureFlag[]> = {
  'static-content': [],
  'news-stage': [],
  'news-feed': [],
  'link-list': [],
  'link-tiles': [],
  'user-profile': [intranet],
  'file-list': [intranet],
  infobox: [intranet],
  'hero-image': [intranet],
  accordion: [intranet],
  button: [intranet],
  portfolio: [intranet],
  navigation: [FeatureFlag.NAVIGATION_WIDGET],
  plugin: [FeatureFlag.PLUGIN_WIDGET, intranet],
  'create-post': [FeatureFlag.CREATE_POST_WIDGET],
};

const postTypes: WidgetType[] = [
  'static-content',
  'user-profile',
  'file-list',
  'infobox',
  'accordion',
  'button',
];

/** Whether the branch has widgets that are set up here. */
export const hasWidgets = (): boolean =>
  featureFlags.has(FeatureFlag.CONTENT_WIDGETS_BASIC_SET) || featureFlags.has(intranet);

/** Whether a text stands on a page, with sections and all widgets. */
export const isPage = (contentMode: EditorContentType): boolean =>
  contentMode === EditorContentType.StaticPage || contentMode === EditorContentType.JourneyPost;

/** The widgets that can be added to a text. */
export function getWidgetTypes(contentMode: EditorContentType): WidgetType[] {
  const types = Object.keys(widgetTypes) as WidgetType[];
  if (isPage(contentMode)) {
    const isOn = (type: WidgetType) =>
      !pageFlags[type].length || pageFlags[type].some((flag) => featureFlags.has(flag));
    return hasWidgets() ? types.filter(isOn) : [];
  }
  const isDynamic = featureFlags.has(intranet) && featureFlags.has(FeatureFlag.DYNAMIC_PAGE_WIDGETS);
  const takesWidgets = contentMode === EditorContentType.ArticlePost && isDynamic;
  return takesWidgets ? types.filter((type) => postTypes.includes(type)) : [];
}
