import { FeatureFlag } from '../../../core/environment/FeatureFlag';
import { featureFlags } from '../../../core/environment/featureFlags';
import { vel } from '../../../core/root/vel';
import { EditorContentType } from '../../form/EditorContentType';

/** What a field says of its toolbar. */
interface ToolbarOptions {
  withoutToolbar?: boolean;
  /** The toolbar for whole pages. */
  extended?: boolean;
  /** Widgets can be added. */
  widgets?: boolean;
  /** Animations can be added without the menu of widgets. */
  animation?: boolean;
}

const history = 'undo redo';
const emphasis = 'bold italic underline strikethrough';
const headings = 'h1 h2 h3';
const alignment = 'alignleft aligncenter alignright alignjustify';
const colours = 'forecolor backcolor removeformat';
const lists = 'bullist numlist';
const indentation = 'indent outdent';
const quotes = 'blockquote hr';
const markup = 'visualblocks code';
const addWidget = 'lumowidgets-widgets-button';

/** All that formats text, in the longer toolbars. */
const formatting = [history, emphasis, headings, alignment, colours, lists, indentation, quotes];

const smallScreen = 'bold italic underline bullist numlist blockquote hyperlink image video';
const tablet = `undo redo bold italic underline strikethrough bullist numlist blockquote hyperlink image video`;

/** The buttons for a kind of content, in groups; false for no toolbar. */
export function getToolbarForContentMode(
  contentMode: EditorContentType,
  { withoutToolbar, extended, widgets, animation }: ToolbarOptions = {},
): string | false {
  if (contentMode === EditorContentType.Comment || withoutToolbar) return false;
  if (vel.mobile) return vel.compact ? smallScreen : tablet;

  const hasAnimations = featureFlags.has(FeatureFlag.JOYFUL_ANIMATIONS) && !widgets;
  const anchor = featureFlags.has(FeatureFlag.ANCHOR_LINK_PLUGIN) ? 'anchor ' : '';
  const media = `hyperlink ${anchor}image gallery video attachment table`;
  const widgetsGroup = widgets ? addWidget : '';
  const sets: Partial<Record<EditorContentType, string[]>> = {
    [EditorContentType.UpdatePost]: [
      history,
      emphasis,
      lists,
      'blockquote',
      'hyperlink image video attachment',
    ],
    [EditorContentType.TutorialPage]: [history, emphasis, lists, 'hyperlink video'],
    [EditorContentType.LegalDocument]: [...formatting, 'hyperlink image attachment table'],
    [EditorContentType.NewsExport]: [...formatting, 'hyperlink image table', 'code'],
  };
  if (featureFlags.has(FeatureFlag.EXTENDED_ARTICLE_POSTS)) {
    sets[EditorContentType.ArticlePost] = [
      ...[history, emphasis, headings, 'removeformat', lists, 'blockquote'],
      'hyperlink image gallery video attachment table',
      hasAnimations ? 'animation' : '',
      'code',
      widgetsGroup,
    ];
  }
  const isPage =
    contentMode === EditorContentType.StaticPage || contentMode === EditorContentType.JourneyPost;
  const groups = isPage
    ? [...formatting, media, markup, addWidget, 'lumowidgets-sections-button']
    : extended
      ? [...formatting, media, animation && hasAnimations ? 'animation' : '', markup, widgetsGroup]
      : (sets[contentMode] ?? [
          ...[history, emphasis, lists, 'blockquote'],
          ...['hyperlink image gallery video attachment', 'code'],
        ]);
  return groups.filter(Boolean).join(' | ');
}
