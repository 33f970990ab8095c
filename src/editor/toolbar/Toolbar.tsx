import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import type { PostInput } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { Growl } from '../../toolkit/toast/Growl';
import { highlight } from '../../toolkit/ui/inputs';
import { NotificationSwitches } from './NotificationSwitches';
import { PostSwitches } from './PostSwitches';
import {
  completePost,
  createChoices,
  type EditedPost,
  getChangedSettings,
  haveSettingsChanged,
  isToBeAnnounced,
  lacksSharedLink,
  notificationChannels,
  type PublicationChoices,
  postSwitches,
} from './publicationChoices';
import './toolbar.css';

/** The settings of a post: who is notified, and what readers can do with it. */
export class Toolbar {
  private widget?: HTMLElement;
  private post: EditedPost = {};
  private choices = createChoices({});

  /** The toolbar's element, which shows that it is busy until the toolbar has a post. */
  getWidget(): HTMLElement {
    if (this.widget) this.dispose();
    this.widget ??= domUtil.createEl('div', 'editor-toolbar');
    new Spinner({ parent: this.widget });
    return this.widget;
  }

  /** Shows the settings of a post. Who is notified stays as it was chosen. */
  update(post?: EditedPost | null): void {
    const { push, email } = this.choices;
    const isFirst = !this.post.channel;
    this.post = completePost(post ?? {});
    this.choices = { ...createChoices(this.post), ...(!isFirst && { push, email }) };
    this.empty();
    this.render();
  }

  dispose(): void {
    this.empty();
    this.post = {};
  }

  getPushSettings(): string {
    return notificationChannels.filter((name) => this.choices[name]).join(', ');
  }

  /** The settings that a save must send. */
  getUpdatedSettings(): PostInput {
    return getChangedSettings(this.post, this.choices);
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

  private empty(): void {
    unmountNode(this.widget);
    this.widget?.replaceChildren();
  }

  private readonly choose = (changes: Partial<PublicationChoices>): void => {
    this.choices = { ...this.choices, ...changes };
    this.render();
  };

  private render(): void {
    if (!this.widget) return;
    const { post, choices, choose } = this;
    const notifies = isToBeAnnounced(post);
    const hasSwitches = postSwitches.some(([, allowed]) => post[allowed]);
    const around = this.widget.closest<HTMLElement>('.advanced-settings') ?? this.widget;
    around.hidden = !notifies && !hasSwitches;
    renderThemed(
      this.widget,
      <>
        {notifies && <NotificationSwitches {...{ post, choices, choose }} />}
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
