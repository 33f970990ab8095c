import { Suspense } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Loader } from '../../toolkit/loader/Loader';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { Growl } from '../../toolkit/toast/Growl';
import { highlight } from '../../toolkit/ui/inputs';
import { lazyPart } from '../../toolkit/ui/lazyPart';
import { Notifications } from './Notifications';
import { PostSwitches } from './PostSwitches';
import {
  completePost,
  createChoices,
  type EditedPost,
  isToBeAnnounced,
  lacksSharedLink,
  type NotificationChannel,
  notificationChannels,
  type PublicationChoices,
  postSwitches,
} from './publicationChoices';
import {
  getChangedSettings,
  getPushSettings,
  getSettings,
  haveSettingsChanged,
  type PublicationSettings,
} from './publicationSettings';
import { findUnreadableDate, getPublication } from './schedule';
import type { ToolbarHost } from './ToolbarHost';
import './toolbar.css';

const AdministrationSettings = lazyPart(async () => (await import('./AdministrationSettings')).default);

/**
 * The settings of a post: who is notified, and what readers can do with it. The administration also plans here when the
 * post appears, publishes, moves and copies it, and sees how it is doing.
 */
export class Toolbar {
  private widget?: HTMLElement;
  private post: EditedPost = {};
  private host?: ToolbarHost;
  private choices = createChoices({});
  /** Who is notified, as far as somebody has decided it. It outlives the publication of the post. */
  private notified: Partial<Record<NotificationChannel, boolean>> = {};
  private isClient = true;

  /** The toolbar's element, which shows that it is busy until the toolbar has a post. */
  getWidget(): HTMLElement {
    if (this.widget) this.dispose();
    else this.isClient = authMgr.isClient();
    this.widget ??= domUtil.createEl('div', 'editor-toolbar');
    new Spinner({ parent: this.widget });
    return this.widget;
  }

  /** Shows the settings of a post. Who is notified stays as it was chosen. */
  update(post?: EditedPost | null, host?: ToolbarHost): void {
    this.host = host;
    this.choices = { ...createChoices(completePost(post ?? {})), ...this.notified };
    this.empty();
    this.updateData(post);
  }

  /** Takes over what the server has stored. Everything stays as it was chosen. */
  updateData(post?: EditedPost | null): void {
    this.post = completePost(post ?? {});
    this.render();
  }

  dispose(keepsPost = false): void {
    this.empty();
    if (keepsPost) return;
    this.post = {};
    this.notified = {};
  }

  getPushSettings(): string {
    return getPushSettings(this.choices);
  }

  /** All that is chosen; nothing, after a message, while a date can't be read. */
  readonly getSettings = (ignoresSchedule?: boolean): PublicationSettings | undefined => {
    const publication = this.getPublication(ignoresSchedule);
    return publication && { ...publication, ...getSettings(this.post, this.choices) };
  };

  /** The settings that a save must send. */
  getUpdatedSettings(ignoresSchedule?: boolean): PublicationSettings | undefined {
    const publication = this.getPublication(ignoresSchedule);
    if (!publication) return undefined;
    const chosen = Object.entries(publication).filter(([, value]) => value !== null);
    return { ...Object.fromEntries(chosen), ...getChangedSettings(this.post, this.choices) };
  }

  /** Whether all that the settings need is there; leads to the address for sharing if that is missing. */
  checkRequiredInputs(): boolean {
    if (!lacksSharedLink(this.post, this.choices)) return true;
    new Growl(i18n.get('editor.toolbar.sharing.error'));
    const group = this.widget?.closest('details');
    if (group) group.open = true;
    const input = this.widget?.querySelector<HTMLInputElement>('.share-url');
    if (input) highlight(input);
    input?.focus();
    return false;
  }

  hasChanged(): boolean {
    return haveSettingsChanged(this.post, this.choices);
  }

  /** Whether the post appears or disappears, which only the administration decides here. */
  private getPublication(isIgnored = false): PublicationSettings | undefined {
    if (isIgnored || this.isClient) return {};
    const { post, choices } = this;
    // The dates of a published post aren't sent, and can't be chosen anew.
    const unreadable = !post.published && findUnreadableDate(choices.schedule);
    if (!unreadable) return getPublication(post, choices.schedule);
    new Growl(i18n.get(`editor.toolbar.scheduling.time.${unreadable}.error`));
    return undefined;
  }

  private empty(): void {
    unmountNode(this.widget);
    this.widget?.replaceChildren();
  }

  /** All that is chosen apart from dates, which only the administration has. */
  getChoices(): Partial<PublicationChoices> {
    const { schedule: _, ...choices } = this.choices;
    return choices;
  }

  readonly choose = (changes: Partial<PublicationChoices>): void => {
    for (const name of notificationChannels) if (name in changes) this.notified[name] = changes[name];
    this.choices = { ...this.choices, ...changes };
    this.render();
  };

  private render(): void {
    if (!this.widget) return;
    const { post, choices, choose, host, getSettings } = this;
    if (!this.isClient) {
      renderThemed(
        this.widget,
        <Suspense fallback={<Loader asRelative />}>
          <AdministrationSettings {...{ post, choices, choose, host, getSettings }} />
        </Suspense>,
      );
      return;
    }
    const notifies = isToBeAnnounced(post) && !post.updated;
    const hasSwitches = postSwitches.some(({ allowed }) => post[allowed]);
    const around = this.widget.closest<HTMLElement>('.advanced-settings') ?? this.widget;
    around.hidden = !notifies && !hasSwitches;
    renderThemed(
      this.widget,
      <>
        {notifies && <Notifications {...{ post, choices, choose }} />}
        {hasSwitches && <PostSwitches {...{ post, choices, choose }} />}
      </>,
    );
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.editor.Toolbar': typeof Toolbar;
  }
}
zarn.setModule('corvane.editor.Toolbar', Toolbar);
