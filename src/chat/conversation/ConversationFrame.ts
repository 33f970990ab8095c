/*
 * Builds the elements of a conversation once and fills them for one conversation after the other.
 * The owner calls showHeader() whenever the record changes, and showLoading(), hideLoading() or
 * showFailure() as a load goes on, while it reaches the messages and the field through list and
 * composer. clear() empties the place for the next conversation, and dispose() takes everything
 * down for good.
 */
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { Header } from '../../toolkit/header/Header';
import { createFailureNote } from '../../toolkit/lists/createFailureNote';
import { getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { VideoElementHandler } from '../../toolkit/viewers/video/VideoElementHandler';
import { Composer } from '../composer/Composer';
import {
  createDesktopHeader,
  createMobileHeader,
  getHeaderContent,
  type HeaderActions,
} from './createHeader';
import { followLink, openImage } from './followLink';
import { MessageList } from './MessageList';
import './conversation.css';

const { createEl } = domUtil;

/** The elements in which one conversation after the other is shown: header, messages, and the field for the next one. */
export class ConversationFrame {
  /**
   * Fields are set up in the order they are written: content needs widget, and videos needs
   * content, so these three can't change places.
   */
  readonly widget = createEl('div', 'conversation', null, { role: 'log', 'aria-atomic': 'false' });
  /** On phones the element around it becomes a dialog, which wouldn't announce new messages. */
  readonly content = createEl(
    'div',
    'page-content scrolling',
    null,
    vel.mobile ? { role: 'log' } : null,
    this.widget,
  );
  readonly list: MessageList;
  readonly composer = new Composer();
  private readonly videos = new VideoElementHandler(
    this.content,
    '.part.type-video div.video:not(.replaced)',
  );
  private readonly spinner = new Spinner({ cssClass: 'alone' });
  private header?: HTMLElement;
  private phoneHeader?: Header;
  /**
   * What the present header says, as JSON, or an empty string without one. The JSON of an array is
   * never empty, so the first showHeader() gets past its comparison.
   */
  private headerLook = '';

  constructor(onStart: () => void) {
    const { widget, content } = this;
    // On desktops the element starts hidden, and its owner takes the class away when it shows a
    // conversation.
    widget.classList.add(...(vel.mobile ? ['page', getOverlayTransition()] : ['hidden']));
    this.list = new MessageList(content, onStart);
    widget.append(this.composer.element);
    // One listener on the content serves the links of all messages, so the list can be redrawn
    // without adding listeners again.
    domUtil.on<MouseEvent>(content, 'click', '.part a', followLink);
    if (!authMgr.isClient()) return;
    domUtil.on(content, 'click keydown', '.type-image img', (event, image) =>
      openImage(event, image, content),
    );
  }

  /** Shows the header of a conversation, on phones also while that is on its way; one that says the same stays. */
  showHeader(conversation: Conversation | undefined, asOverlay: boolean, actions: HeaderActions): void {
    // The actions aren't compared, so a header that stays keeps those of the call that built it.
    // They must look up the current conversation when they are called, not hold on to one. The
    // overlay flag is compared: the same title with another flag gets a new header.
    const said = getHeaderContent(conversation);
    const look = JSON.stringify([said, asOverlay]);
    if (look === this.headerLook) return;
    // Has to come before headerLook is set, because it empties that field.
    this.removeHeader();
    this.headerLook = look;
    if (vel.mobile) {
      this.phoneHeader = createMobileHeader(said, asOverlay, actions);
      this.header = this.phoneHeader.getWidget();
    } else if (conversation) this.header = createDesktopHeader(said, actions);
    if (this.header) this.widget.prepend(this.header);
  }

  showLoading(parent: HTMLElement = this.content): void {
    this.spinner.showOrAdd(parent);
  }

  hideLoading(): void {
    this.spinner.wrapper.remove();
  }

  /** Stands where the messages should be. */
  showFailure(retry: () => void): void {
    this.list.element.replaceChildren(createFailureNote(retry));
  }

  /** Makes room for another conversation. */
  clear(): void {
    // Header and field stay as they are until the next showHeader() and composer.show().
    this.hideLoading();
    this.list.clear();
  }

  dispose(): void {
    this.removeHeader();
    this.list.dispose();
    this.composer.dispose();
    this.videos.dispose();
    this.widget.remove();
  }

  private removeHeader(): void {
    // On phones both fields stand for the same header: the object is disposed, then its element is
    // removed. Forgetting the look lets the next showHeader() build one even if it says the same.
    this.phoneHeader?.dispose();
    this.header?.remove();
    this.phoneHeader = this.header = undefined;
    this.headerLook = '';
  }
}
