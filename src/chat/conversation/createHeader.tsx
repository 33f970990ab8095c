/*
 * Turns a conversation into the few values a header shows and builds either of two headers from
 * them. Callers first pass the conversation, or undefined, to getHeaderContent and hand the result
 * to createMobileHeader or createDesktopHeader. The first yields a toolkit Header with page
 * buttons, the second a plain element with a title and one settings button. Neither keeps any
 * state, so a changed conversation needs a new header.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { Conversation } from '../../core/records/conversation';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import { getPageButtons } from '../../toolkit/header/pageButtons';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { nameConversation } from '../../toolkit/names/names';
import { createHeaderButton } from '../createHeaderButton';

export interface HeaderActions {
  close: (event: Event) => void;
  openSettings: () => void;
}

interface HeaderContent {
  title: string;
  isMuted: boolean;
  type?: Conversation['type'];
  /** A gear where the reader can change something, else the sign for information. */
  glyph: string;
}

/** What the header says of a conversation, which may still be on its way. */
export function getHeaderContent(conversation?: Conversation): HeaderContent {
  // For a group without an update link this is false and the information sign appears; a direct
  // conversation passes without that link.
  const canChange = conversation?.type === 'direct' || Boolean(conversation?.settings?.links?.update);
  return {
    title: conversation ? nameConversation(conversation, { noTrailingWhitespace: true }) : '',
    isMuted: Boolean(conversation?.status?.muted),
    type: conversation?.type,
    glyph: canChange ? IconGlyph.settings2 : IconGlyph.info,
  };
}

/** The page header of a conversation on phones. */
export function createMobileHeader(
  content: HeaderContent,
  asOverlay: boolean,
  actions: HeaderActions,
): Header {
  const { title, isMuted, type, glyph } = content;
  const settings = createHeaderButton({
    type: 'info right vel-icon',
    className: `header-button-conversation-${type}`,
    glyph,
    label: i18n.get('widget.chat.conversation.settings'),
    action: actions.openSettings,
  });
  return new Header({
    title: { text: title, icon: isMuted ? IconGlyph.mute : undefined },
    buttons: [...getPageButtons(true, actions.close), ...(type ? [settings] : [])],
    withLogo: false,
    asOverlay,
  });
}

/** The line above a conversation on desktops. */
export function createDesktopHeader(content: HeaderContent, { openSettings }: HeaderActions): HTMLElement {
  const { title, type, glyph } = content;
  const { createEl } = domUtil;
  const header = createEl('div', 'header');
  // Set as textContent, so a title that contains markup shows up as plain characters.
  createEl('strong', 'user-name', null, null, header).textContent = title;
  const holder = createEl(
    'span',
    `info ${type === 'direct' ? 'internal-link' : 'edit-group'}`,
    null,
    null,
    header,
  );
  const label = { type: 'button', 'aria-label': i18n.get('widget.chat.conversation.settings') };
  const button = createEl('button', 'light right vel-icon no-styles', null, label, holder);
  button.textContent = glyph;
  button.addEventListener('click', openSettings);
  return header;
}
