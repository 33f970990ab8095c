/*
 * Keeps a single header at the top of a page element in step with the conversation shown there.
 * Each call of show() reduces the conversation to a few display values and compares them, with the
 * overlay flag, to those of the header in place. Only a difference makes it dispose of the old
 * header, build another through create() and put it first in the page.
 */
import type { Conversation } from '../../core/records/conversation';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import { getPageButtons } from '../../toolkit/header/pageButtons';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { nameConversation } from '../../toolkit/names/names';
import { createHeaderButton } from '../createHeaderButton';

interface HeaderActions {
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
  // A direct conversation gets the gear whatever its links say; any other needs an update link in
  // its settings. Without a conversation both tests fail, which leaves the information sign.
  const canChange = conversation?.type === 'direct' || Boolean(conversation?.settings?.links?.update);
  return {
    title: conversation ? nameConversation(conversation, { noTrailingWhitespace: true }) : '',
    isMuted: Boolean(conversation?.status?.muted),
    type: conversation?.type,
    glyph: canChange ? IconGlyph.settings2 : IconGlyph.info,
  };
}

/** The page header of a conversation on phones. One that says the same stays. */
export class PhoneHeader {
  private header?: Header;
  private look = '';

  constructor(
    private readonly page: HTMLElement,
    private readonly actions: HeaderActions,
  ) {}

  show(conversation: Conversation | undefined, asOverlay: boolean): void {
    const said = getHeaderContent(conversation);
    // getHeaderContent returns a new object each time, so the values are compared as text;
    // comparing the objects themselves would rebuild the header on every call.
    const look = JSON.stringify([said, asOverlay]);
    if (look === this.look) return;
    this.dispose();
    this.look = look;
    this.header = this.create(said, asOverlay);
    this.page.prepend(this.header.getWidget());
  }

  dispose(): void {
    this.header?.dispose();
    this.header?.getWidget().remove();
    this.header = undefined;
  }

  private create({ title, isMuted, type, glyph }: HeaderContent, asOverlay: boolean): Header {
    const { close, openSettings } = this.actions;
    const settings = createHeaderButton({
      type: 'info right vel-icon',
      className: `header-button-conversation-${type}`,
      glyph,
      label: i18n.get('widget.chat.conversation.settings'),
      action: openSettings,
    });
    return new Header({
      title: { text: title, icon: isMuted ? IconGlyph.mute : undefined },
      buttons: [...getPageButtons(true, close), ...(type ? [settings] : [])],
      withLogo: false,
      asOverlay,
    });
  }
}
