/*
 * Runs the settings of a group as a chat panel that renders a React tree. The state lives outside
 * React, in the options, the fields here and typedTitles, so a change appears only once update()
 * renders again; the page header of an overlay needs updateHeader() as well. A typed title belongs
 * to the group and not to the panel, and thus outlasts closing until it is saved, discarded or
 * typed back. Saving goes through storeChange(), and a failure makes the conversation load its
 * state again.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import { zarn } from '../../core/registry/zarn';
import { isAnswerLost } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { wait } from '../../core/util/common';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import type { UsualHeader } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { highlight } from '../../toolkit/ui/inputs';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { ChatPanel } from '../ChatPanel';
import { createHeaderButton } from '../createHeaderButton';
import { PanelHeader } from '../PanelHeader';
import { GroupActions } from './GroupActions';
import { GroupInfo, getStoredTitle } from './GroupInfo';
import { GroupPicture } from './GroupPicture';
import { getText } from './getText';
import { MemberList } from './MemberList';
import type { SettingsPanel, ShownConversation } from './SettingsPanel';
import { type ChangeOwner, storeChange } from './storeChange';
import { forgetTypedTitle, getTypedTitle, keepTypedTitle } from './typedTitles';
import './groupSettings.css';

/**
 * Serves as the owner of a change too: storeChange() gets these options along with the group.
 */
interface GroupSettingsOptions extends NavigationData, ChangeOwner {
  data: Conversation;
  parent?: HTMLElement;
  conversation: ShownConversation;
  adminMode?: boolean;
}

/** The settings of a group conversation: its picture, title and members, and what the viewer can do with it. */
export class GroupSettings extends ChatPanel implements SettingsPanel {
  private options!: GroupSettingsOptions;
  /**
   * Created by each show(), and kept by refresh() unless the rights change.
   */
  private picture!: GroupPicture;
  /**
   * No React state, so each change has to be followed by update().
   */
  private isSaving = false;
  /**
   * Present while people are being asked whether to discard their title.
   */
  private question?: Promise<void>;

  constructor() {
    super('group-settings');
  }

  get group(): Conversation {
    return this.options.data;
  }

  get isAdministered(): boolean {
    // Read from the options each time, so it changes the moment they are replaced.
    return Boolean(this.options.adminMode);
  }

  get conversation(): ShownConversation {
    return this.options.conversation;
  }

  /** Whether a title has been typed that isn't saved. */
  override hasChanged = (): boolean => this.isAdministered && getTypedTitle(this.group) !== undefined;

  override async show(options?: NavigationData | null): Promise<void> {
    if (!this._isDisposed) this.dispose();
    // The title, the picture and the rights below depend on the options, so they come first.
    this.options = options as GroupSettingsOptions;
    const { parent, forceOverlay } = this.options;
    this._isDisposed = false;
    this.title = getText(`settings${this.isAdministered ? '' : '.user'}`);
    this.isOverlay = Boolean(vel.mobile || forceOverlay);
    // Has to exist before the panel renders, as the tree contains its element.
    this.picture = this.createPicture();
    this.initUI().addEventListener('keydown', this.closeByKey);
    void this.open(parent);
    if (!this.isOverlay) this.focusContent();
  }

  /** Shows the group as it is now. A title that somebody has begun to type stays, and so does a picture on its way. */
  refresh(options = this.options): void {
    // Remembered before the options are replaced, because the getter would then give the new
    // value.
    const wasAdministered = this.isAdministered;
    this.options = options;
    // Whether a picture can be changed is fixed when it is created, so new rights need a new one.
    // Otherwise the old one stays, together with an upload that is still running.
    if (wasAdministered !== this.isAdministered) this.picture = this.createPicture();
    else this.picture.showOf(this.group);
    this.update();
    this.updateHeader();
    // Focus moves only if it lies outside the panel; someone typing in the title isn't
    // interrupted.
    if (!this.isOverlay && !this.widget?.contains(document.activeElement)) this.focusContent();
  }

  update(): void {
    // Callers such as save() may get here after the panel has closed, when there is nothing to
    // render into.
    if (this.widget) this.renderTree();
  }

  fail(error: ApiError): Promise<void> {
    // Shows the error and then does the same as renewAfter(), which alone stays silent.
    defaultOnError(error);
    return this.renewAfter(error);
  }

  async renewAfter(error: ApiError): Promise<void> {
    // The viewer may have no part in the group any more, which its conversation finds out.
    await this.conversation.refresh(true);
    // With a lost answer nobody knows whether the change took effect, so the settings are opened
    // again from the renewed conversation. The check comes after the wait, in which the viewer may
    // have closed them.
    if (isAnswerLost(error) && !this._isDisposed) await this.conversation.openGroupSettings(true);
  }

  endAdministration(): void {
    // Passes a copy, so the caller's options stay as they were. refresh() notices the lost rights
    // and swaps the picture; the text field and save button go with the rendering.
    this.refresh({ ...this.options, adminMode: false });
  }

  dropGroup(): void {
    const { inbox, data } = this.options;
    // The group is leaving the viewer's list, so a title begun for it has no further use.
    forgetTypedTitle(data);
    if (inbox) inbox.removeConversation(data.id);
    else {
      // Overlays still on the move have to settle before they are hidden together.
      void navigationMgr
        .waitForOverlays()
        .then(() => navigationMgr.hideAllOverlays(null, { skipTransition: true }));
    }
  }

  /** Asks people before it drops their title. What else closes the settings, such as another page, leaves it for the next time. */
  override _onClose(event?: Event | null, options?: HideOptions): void {
    // Options mark a closing that comes from elsewhere, which goes ahead without a question. So
    // does closing during a save, when the title is already on its way.
    if (options || this.isSaving || !this.hasChanged()) this.close(event, options);
    else {
      const discard = () => {
        forgetTypedTitle(this.group);
        this.close();
      };
      // People press a key twice before the question is there.
      this.question ??= navigationMgr.confirmChangeDiscard(discard).finally(() => {
        this.question = undefined;
      });
    }
  }

  override render() {
    // Over a parent element the panel draws its own header with the save button; as an overlay it
    // leaves that to getHeader().
    const { group, isAdministered, picture, isSaving } = this;
    return (
      <>
        {!this.isOverlay && (
          <PanelHeader
            title={this.title}
            backLabel={getText('back')}
            onClose={(event) => this._onClose(event)}
          >
            {isAdministered && (
              <button
                type="button"
                className="light no-styles text-button save"
                disabled={!this.hasChanged()}
                onClick={this.save}
              >
                {getText('save')}
              </button>
            )}
          </PanelHeader>
        )}
        <div className="page-content scrolling">
          <h2>{getText('info')}</h2>
          <GroupInfo
            group={group}
            picture={picture}
            isSaving={isSaving}
            onType={isAdministered ? this.type : undefined}
          />
          <h2>{getText('member')}</h2>
          <MemberList panel={this} />
          <GroupActions panel={this} />
        </div>
      </>
    );
  }

  /** On phones, administrators save with a button in the page's header. */
  protected override getHeader(usual: UsualHeader): HeaderOptions | null {
    if (!this.isOverlay) return null;
    // Whether the button is disabled is settled when the header is built, which is why type()
    // calls updateHeader().
    const save = createHeaderButton({
      type: 'save right vel-icon',
      className: 'header-button-groupsettings',
      glyph: IconGlyph.checkmark,
      label: i18n.get('widget.chat.contacts.done'),
      disabled: !this.hasChanged(),
      action: this.save,
    });
    // Adds to a copy of the buttons and leaves the usual header unchanged.
    return this.isAdministered ? { ...usual, buttons: [...usual.buttons, save] } : usual;
  }

  private readonly type = (title: string): void => {
    const { group } = this;
    const hadChanged = this.hasChanged();
    // Typing back to the stored title counts as no change: with "Team" stored, "Teams" is kept,
    // and deleting the "s" forgets it.
    if (title === getStoredTitle(group)) forgetTypedTitle(group);
    else keepTypedTitle(group, title);
    this.update();
    // The header is rebuilt only when the answer flips: going from "Team" to "Teams" does so,
    // going on to "Teamss" doesn't.
    if (this.hasChanged() !== hadChanged) this.updateHeader();
  };

  private readonly save = async (): Promise<void> => {
    // The widget is remembered to tell later whether the same panel is still open.
    const { group, picture, widget } = this;
    const title = getTypedTitle(group);
    // Stops a second press while the first is still being stored, as well as saving without a
    // change.
    if (title === undefined || this.isSaving) return;
    if (!title.trim()) {
      highlight(widget?.querySelector('.group-info') as HTMLElement);
      getGrowlAdapter().show(getText('edit.title.error'), { type: 'error' });
      return;
    }
    // Finds the panel's own button or the one made for the page header, whichever the widget
    // contains.
    const button = widget?.querySelector<HTMLElement>('.save, .header-button-groupsettings');
    setBtnLoading(button, true, vel.mobile ? '' : getText('save.loading'), true);
    // Set before the first wait, so no second save can slip in; the rendering that follows makes
    // the field read-only.
    this.isSaving = true;
    this.update();
    try {
      await storeChange(group, { title }, this.options);
      // Forgotten only once it is stored. After a failure the typed title is still there for
      // another try.
      forgetTypedTitle(group);
      // Keeps the settings open until a picture that is being uploaded has been stored too.
      await picture.saved;
      if (vel.mobile) await wait(800);
      // If the panel was closed or shown anew in the meantime, its widget is another one and must
      // not be closed from here.
      if (this.widget === widget) this.close();
    } catch (error) {
      void this.fail(error as ApiError);
    }
    // Reached after success and failure alike, since the error is handled above and not thrown on.
    setBtnLoading(button, false);
    this.isSaving = false;
    this.update();
  };

  private createPicture(): GroupPicture {
    // The options are read when a picture is stored, so a change made after refresh() goes to the
    // current owner.
    return new GroupPicture(
      this.group,
      this.isAdministered,
      () => this.options,
      (error) => this.fail(error),
    );
  }

  private focusContent(): void {
    const content = this.widget?.querySelector<HTMLElement>('.page-content');
    // Does nothing while the content isn't there yet.
    if (content) a11yUtil.focusFirstDescendant(content);
  }

  /** Who is writing a title keeps it. */
  private readonly closeByKey = (event: KeyboardEvent): void => {
    // Leaves the key alone on phones and in text fields. Elsewhere it closes through _onClose(),
    // so an unsaved title still leads to the question.
    if (vel.mobile || event.key !== 'Escape' || (event.target as Element).matches('input')) return;
    event.stopPropagation();
    this._onClose(event);
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.GroupSettings': typeof GroupSettings;
  }
}
// Makes the class available by name; loading the module is enough for that.
zarn.setModule('vel.ui.widget.chatcomponents.GroupSettings', GroupSettings);
