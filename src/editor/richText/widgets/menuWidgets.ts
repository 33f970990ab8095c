import type { FeatureFlag } from '../../../core/environment/FeatureFlag';
import { featureFlags } from '../../../core/environment/featureFlags';
import type { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { EditorContentType, isPage } from '../../form/EditorContentType';

interface MenuWidget {
  /** Names its text and picture in the menu. */
  type: keyof typeof SvgIcons.widgets;
  /** The widget's class. */
  name: string;
  /** What its dialog opens with, if it has several forms. */
  form?: 'list' | 'tiles';
  /** Pages can have the widget with any of these flags, or always without flags. */
  flags?: FeatureFlag[];
  /** Articles can have it, too. */
  inPosts?: boolean;
}

const intranet = 'intranet_content_widgets';

/** The widgets that people can add, in the order of the menu. */
const menuWidgets: MenuWidget[] = [
  { type: 'static-content', name: 'StaticContent', inPosts: true },
  { type: 'infobox', name: 'Infobox', flags: [intranet], inPosts: true },
  { type: 'hero-image', name: 'HeroImage', flags: [intranet] },
  { type: 'button', name: 'Button', flags: [intranet], inPosts: true },
  { type: 'link-tiles', name: 'QuickLinks', form: 'tiles' },
  { type: 'link-list', name: 'QuickLinks', form: 'list' },
  { type: 'accordion', name: 'Accordion', flags: [intranet], inPosts: true },
  { type: 'file-list', name: 'FileList', flags: [intranet], inPosts: true },
  { type: 'portfolio', name: 'Portfolio', flags: [intranet] },
  { type: 'news-stage', name: 'NewsStage' },
  { type: 'news-feed', name: 'NewsFeed' },
  { type: 'create-post', name: 'CreatePost', flags: ['create_post_widget'] },
  { type: 'user-profile', name: 'UserProfile', flags: [intranet], inPosts: true },
  { type: 'navigation', name: 'Navigation', flags: ['navigation_widget'] },
  { type: 'plugin', name: 'Plugin', flags: ['plugin_widget', intranet] },
];

const isOn = (flag: FeatureFlag) => featureFlags.has(flag);

/** Whether the branch has widgets that are set up here. */
export const hasWidgets = (): boolean => isOn('content_widgets_basic_set') || isOn(intranet);

/** The widgets that can be added to a text. */
export function getMenuWidgets(contentMode: EditorContentType): MenuWidget[] {
  if (isPage(contentMode)) {
    return hasWidgets() ? menuWidgets.filter(({ flags }) => !flags || flags.some(isOn)) : [];
  }
  const isArticle = contentMode === EditorContentType.ArticlePost;
  const takesWidgets = isArticle && isOn(intranet) && isOn('dynamic_page_widgets');
  return takesWidgets ? menuWidgets.filter(({ inPosts }) => inPosts) : [];
}
