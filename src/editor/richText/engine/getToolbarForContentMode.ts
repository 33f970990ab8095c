import { featureFlags } from '../../../core/environment/featureFlags';
import { vel } from '../../../core/root/vel';
import { EditorContentType, isPage } from '../../form/EditorContentType';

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
const lists = 'bullist numlist';
/** All that formats text, in the longer toolbars. */
const formatting = [
  ...[history, emphasis, headings, 'alignleft aligncenter alignright alignjustify'],
  ...['forecolor backcolor removeformat', lists, 'indent outdent', 'blockquote hr'],
];

const phone = `bold italic underline ${lists} blockquote hyperlink image video`;
const tablet = `${history} ${emphasis} ${lists} blockquote hyperlink image video`;

/** The groups of buttons for a kind of content on desktops. The engine passes over buttons that no part has added. */
function getGroups(
  contentMode: EditorContentType,
  { extended, widgets, animation }: ToolbarOptions,
): (string | false | undefined)[] {
  const anchor = featureFlags.has('anchor_link_plugin') ? 'anchor ' : '';
  const media = `hyperlink ${anchor}image gallery video attachment table`;
  const addWidget = 'lumowidgets-widgets-button';
  const hasAnimations = featureFlags.has('joyful_animations') && !widgets;
  if (isPage(contentMode))
    return [...formatting, media, 'visualblocks code', addWidget, 'lumowidgets-sections-button'];
  if (extended) {
    const animations = animation && hasAnimations && 'animation';
    return [...formatting, media, animations, 'visualblocks code', widgets && addWidget];
  }
  switch (contentMode) {
    case EditorContentType.UpdatePost:
      return [history, emphasis, lists, 'blockquote', 'hyperlink image video attachment'];
    case EditorContentType.TutorialPage:
      return [history, emphasis, lists, 'hyperlink video'];
    case EditorContentType.LegalDocument:
      return [...formatting, 'hyperlink image attachment table'];
    case EditorContentType.NewsExport:
      return [...formatting, 'hyperlink image table', 'code'];
  }
  if (contentMode === EditorContentType.ArticlePost && featureFlags.has('ostrelan_article_post_options')) {
    const text = [history, emphasis, headings, 'removeformat', lists, 'blockquote'];
    const files = 'hyperlink image gallery video attachment table';
    return [...text, files, hasAnimations && 'animation', 'code', widgets && addWidget];
  }
  return [history, emphasis, lists, 'blockquote', 'hyperlink image gallery video attachment', 'code'];
}

/** The buttons for a kind of content, as the engine reads them; false for no toolbar. */
export function getToolbarForContentMode(
  contentMode: EditorContentType,
  options: ToolbarOptions = {},
): string | false {
  if (contentMode === EditorContentType.Comment || options.withoutToolbar) return false;
  if (vel.mobile) return vel.compact ? phone : tablet;
  return getGroups(contentMode, options).filter(Boolean).join(' | ');
}
