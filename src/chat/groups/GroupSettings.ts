/*
 * Shows and edits the settings of a group with hand-built DOM, as an overlay or on top of a parent
 * element. show() takes the options and draw() builds the content; refresh() and
 * endAdministration() draw again, which replaces the GroupInfo but keeps the member list and, if
 * possible, the header. Title and picture are sent to the server first and then written into the
 * shared group record by takeOver(). Requests may outlast the panel, so code that runs after
 * waiting checks _isDisposed before it touches the screen.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import type { MediaImage } from '../../core/records/media';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { copy, wait } from '../../core/util/common';
import { closeOverlay, getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { trim } from '../../toolkit/text/plainText';
import { defaultOnError } from '../../toolkit/ui/failures';
import { highlight } from '../../toolkit/ui/inputs';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { afterTransition } from '../afterTransition';
import { coverParent } from '../coverParent';
import { createGroupActions } from './createGroupActions';
import { createSettingsHeader, getSettingsTitle, type SettingsHeader } from './createSettingsHeader';
import { GroupInfo } from './GroupInfo';
import { getText } from './getText';
import { MemberEditor } from './MemberEditor';
import { MemberList } from './MemberList';
import type { SettingsPanel, ShownConversation } from './SettingsPanel';
import './groupSettings.css';

const { createEl } = domUtil;

interface GroupSettingsOptions extends NavigationData {
  data: Conversation;
  parent?: HTMLElement;
  /** Missing where a link has led to the conversation alone. */
  inbox?: { removeConversation(id: string): void };
  conversation: ShownConversation;
  /**
   * Called after a title or picture has been stored, with the same group object, already changed.
   */
  onUpdate?: (group: Conversation) => void;
  adminMode?: boolean;
}

/** The settings of a group conversation: its picture, title and members, and what the viewer can do with it. */
export class GroupSettings implements PageObject, SettingsPanel {
  readonly id = 'group-settings';
  readonly widget = createEl('div', 'group-settings');
  readonly content = createEl('div', 'page-content scrolling');
  headerTitle = '';
  isAdministered = false;
  /**
   * True until the first show(), so that show() has nothing to dispose of and drawMembers() does
   * nothing yet.
   */
  _isDisposed = true;
  /**
   * Set by show(); the getters for the group and its conversation fail before that.
   */
  private options!: GroupSettingsOptions;
  private settingsHeader?: SettingsHeader;
  private info?: GroupInfo;
  private readonly editor = new MemberEditor(this);
  /**
   * Created once and reused by each draw. The editor is reached through callbacks, at the time of
   * the click.
   */
  private readonly members = new MemberList({
    onChoose: (member) => this.editor.choose(member),
    onAdd: (row) => void this.editor.openContacts(row),
  });
  /**
   * Set when the panel covers a parent element, and undoes that on disposal.
   */
  private uncover?: () => void;

  get group(): Conversation {
    return this.options.data;
  }

  get conversation(): ShownConversation {
    return this.options.conversation;
  }

  getWidget(): HTMLElement {
    return this.widget;
  }

  show(options?: NavigationData | null): void {
    // One instance can be shown again, for another group too; what is left of the last time goes
    // first.
    if (!this._isDisposed) this.dispose();
    const { widget, content } = this;
    this._isDisposed = false;
    // Has to come before draw(), which reads the group and the rights from the options.
    this.options = options as GroupSettingsOptions;
    const { parent, forceOverlay, adminMode } = this.options;
    this.headerTitle = getSettingsTitle(Boolean(adminMode));
    if (vel.mobile) widget.classList.add('page', getOverlayTransition());
    widget.replaceChildren(content);
    this.draw();
    if (vel.mobile || forceOverlay) {
      // The panel may have been closed during the transition, and then must not appear any more.
      void afterTransition().then(() => this._isDisposed || navigationMgr.showOverlay(this));
    } else if (parent) {
      this.uncover = coverParent(parent, widget);
      // Showing the panel again doesn't add a second listener, because the widget and the function
      // stay the same.
      widget.addEventListener('keydown', this.closeByKey);
      a11yUtil.focusFirstDescendant(content);
    }
  }

  /** Shows the group as it is now. A title that somebody has begun to type stays. */
  refresh(options: GroupSettingsOptions): void {
    this.options = options;
    this.draw(false);
    if (!vel.mobile) a11yUtil.focusFirstDescendant(this.content);
  }

  drawMembers(): void {
    if (!this._isDisposed) this.members.draw(this.group, this.isAdministered);
  }

  endAdministration(): void {
    // Changes the options object that the caller passed in. The new drawing has no text field, so
    // an unsaved title is lost with it.
    this.options.adminMode = false;
    if (!this._isDisposed) this.draw();
  }

  dropGroup(): void {
    const { inbox, data } = this.options;
    // With an inbox, the conversation is taken out of its list. Otherwise nothing is left to
    // return to, so the overlays are closed once the transition is over.
    if (inbox) inbox.removeConversation(data.id);
    else void afterTransition().then(() => navigationMgr.hideAllOverlays(null, { skipTransition: true }));
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    // As an overlay the panel is in the navigation's history and has to be closed through it. Over
    // a parent element the navigation doesn't know it, so it is disposed of directly.
    if (navigationMgr.history.includes(this)) closeOverlay(this, event, options);
    else this.dispose();
  }

  dispose(): void {
    if (this._isDisposed) return;
    this._isDisposed = true;
    this.info?.dispose();
    this.settingsHeader?.dispose?.();
    // Forgetting both matters for what comes later: a picture stored after closing finds no info
    // to update, and the next show() builds a new header and starts without an old draft.
    this.info = this.settingsHeader = undefined;
    this.uncover?.();
    this.widget.remove();
  }

  /** Who is writing a title keeps it. */
  private readonly closeByKey = (event: KeyboardEvent): void => {
    // In a text field Escape does nothing here, so a typed title isn't lost by it.
    if (event.key !== 'Escape' || (event.target as Element).matches('input')) return;
    // Keeps handlers further out from acting on the same key.
    event.stopPropagation();
    this._onClose(event);
  };

  /**
   * The info is read before it is replaced, since its draft goes into the new one. The argument is
   * handed on to the member list: refresh() passes false, other callers leave it undefined.
   */
  private draw(showsAllMembers?: boolean): void {
    const { group, content, info } = this;
    this.isAdministered = Boolean(this.options.adminMode);
    // The header has to exist before the GroupInfo, whose constructor already calls onInput and so
    // sets the state of the save button.
    this.drawHeader();
    this.info = new GroupInfo({
      group,
      isAdministered: this.isAdministered,
      draft: info?.draft,
      onInput: (hasChanged) => {
        // Looked up at each call, because drawHeader() may have put another header in place.
        const { saveButton } = this.settingsHeader ?? {};
        if (saveButton) saveButton.disabled = !hasChanged;
      },
      onImage: (image) => void this.saveImage(image),
    });
    // Comes after the new one has taken the draft, and ends the old uploader.
    info?.dispose();
    this.members.draw(group, this.isAdministered, showsAllMembers);
    const heading = (key: string) => createEl('h2', null, getText(key));
    content.replaceChildren(
      heading('info'),
      this.info.element,
      heading('member'),
      this.members.element,
      createGroupActions(this),
    );
  }

  /** The header stays, except that the button to save comes and goes with the rights. */
  private drawHeader(): void {
    const { settingsHeader, isAdministered, widget } = this;
    if (settingsHeader && !isAdministered) settingsHeader.saveButton?.remove();
    // A removed button is still referenced by the header, so its presence on the page is what
    // counts. For example, a viewer who loses the rights keeps the header without the button; one
    // who gains them gets a new header, built below.
    if (settingsHeader && (!isAdministered || settingsHeader.saveButton?.isConnected)) return;
    settingsHeader?.dispose?.();
    settingsHeader?.element.remove();
    this.settingsHeader = createSettingsHeader({
      close: (event) => this._onClose(event),
      save: isAdministered ? () => void this.saveTitle() : undefined,
    });
    widget.prepend(this.settingsHeader.element);
  }

  private async saveTitle(): Promise<void> {
    const { group, info, settingsHeader } = this;
    const title = info?.input?.value;
    // Viewers without a text field have nothing to save.
    if (!info || title === undefined) return;
    // Trimming serves the check alone: a title of two spaces is refused, while " Team " is sent as
    // typed.
    if (!trim(title)) {
      highlight(info.element);
      getGrowlAdapter().show(getText('edit.title.error'), { type: 'error' });
      return;
    }
    const { saveButton } = settingsHeader ?? {};
    // A falsy answer ends the attempt before anything is sent.
    if (!setBtnLoading(saveButton, true, vel.mobile ? '' : getText('save.loading'), true)) return;
    try {
      await api.updateGroupMeta(group.id, { title });
      this.takeOver({ title }, 'edit.title');
      if (vel.mobile) await wait(800);
      // The panel may have been closed by hand during the request or the pause.
      if (!this._isDisposed) this._onClose();
    } catch (error) {
      // After closing, a failure is no longer shown.
      if (!this._isDisposed) defaultOnError(error as ApiError);
    } finally {
      // Resets the button that was set to loading, even if the header has been replaced since.
      setBtnLoading(saveButton, false);
    }
  }

  private async saveImage(image: MediaImage | null): Promise<void> {
    // Kept from the start, as the options can change while the request runs.
    const { group } = this;
    try {
      await api.updateGroupMeta(group.id, { image });
      // Has to come before showImage() below, which reads the picture from the group.
      this.takeOver({ image: copy(image) }, 'edit.image');
    } catch (error) {
      if (!this._isDisposed) defaultOnError(error as ApiError);
    }
    // After a removal that failed, the picture is still there.
    this.info?.showImage(group.settings?.image);
  }

  private takeOver(
    change: Pick<NonNullable<Conversation['meta']>, 'title' | 'image'>,
    message: string,
  ): void {
    const { group } = this;
    // The group object stays the same, so others who hold it see the change. Its two parts are
    // replaced by copies: a change of the title "A" to "B" leaves the image in them untouched.
    group.settings = { ...group.settings, ...change };
    group.meta = { ...group.meta, ...change };
    this.options.onUpdate?.(group);
    getGrowlAdapter().show(getText(message), { type: 'success' });
  }
}

/**
 * Tells the type checker what the registry holds under this name.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.GroupSettings': typeof GroupSettings;
  }
}
// Registers the class itself, so whoever asks the registry for it creates the instance.
zarn.setModule('vel.ui.widget.chatcomponents.GroupSettings', GroupSettings);
