/*
 * Puts a service's front end into an iframe, or a note in its place if that fails. Readers first
 * get an empty box of the final height while the installation is requested; in the editor, the
 * widget's promise waits for the frame. Both ways run through the same filling step, which
 * replaces whatever the element held. A failure is remembered, and only then does a refresh start
 * anew, with a fresh communication manager.
 */
import { api } from '../../../core/api/api';
import { element } from '../../../core/dom/element';
import { isScriptLost } from '../../../core/registry/importBundle';
import { zarn } from '../../../core/registry/zarn';
import { installationsApi } from '../../../core/requests/clients/InstallationsApi';
import { RequestError } from '../../../core/requests/errors';
import { i18n } from '../../../core/texts/i18n';
import { PluginCommunicationMgr } from '../../../shell/plugins/PluginCommunicationMgr';
import { createFailureNote } from '../../../toolkit/lists/createFailureNote';
import { createPluginFrame, getPluginOrigins, readFrontEnd } from '../../plugins/pluginFrame';
import { ContentWidget } from '../ContentWidget';
import { getPluginHeight, getPluginHeights } from '../settings/shownHeight';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import './plugin.css';

type Option = 'installation-id' | 'height' | 'height-mobile' | 'disable-interaction' | 'disable-scrolling';

interface PluginValues extends WidgetValues {
  installationId?: string;
  /** In pixels. */
  height?: number;
  heightMobile?: number;
  disableInteraction?: string | boolean;
  disableScrolling?: string | boolean;
}

const permissions = ['allow-same-origin', 'allow-scripts', 'allow-forms', 'allow-popups', 'allow-downloads'];

/**
 * Takes stored text as well as real booleans: true and 'true' count as on, while undefined, '1'
 * and 'TRUE' count as off.
 */
const isOn = (value?: string | boolean): boolean => String(value) === 'true';

/**
 * Expects the key of a text, not the text itself.
 */
const createNote = (text: string) => element('p', 'plugin-error', [i18n.get(text)]);

/** The front end of another service in a page, of a fixed height. */
export class Plugin extends ContentWidget<Option> {
  static readonly registryName = 'corvane.content.widgets.Plugin';
  protected readonly kind = 'plugin';
  /**
   * Replaced on refresh, after the former one has been disposed of.
   */
  private communicationMgr = new PluginCommunicationMgr();
  /**
   * Set when filling throws and cleared as a new attempt begins. A missing installation ID only
   * shows a note and doesn't set it, so a refresh then does nothing.
   */
  private hasFailed = false;

  static getCode({
    installationId,
    height,
    heightMobile,
    disableInteraction,
    disableScrolling,
    ...values
  }: PluginValues): string {
    // Disabled interaction implies disabled scrolling: with 'true' for the first and 'false' for
    // the second, disable-scrolling is stored as true.
    return writeStoredWidget(Plugin.registryName, values, {
      'installation-id': installationId,
      height,
      'height-mobile': heightMobile,
      'disable-interaction': disableInteraction,
      'disable-scrolling': isOn(disableInteraction) || disableScrolling,
    });
  }

  protected override getValues(): PluginValues {
    const { config } = this;
    return {
      installationId: config['installation-id'],
      ...getPluginHeights(config),
      disableInteraction: config['disable-interaction'],
      disableScrolling: config['disable-scrolling'],
    };
  }

  /** Readers get its place at once; the editor stores what the element holds. */
  protected _initUI(root: HTMLElement): Promise<void> | undefined {
    if (this.config.isEditor) return this.fill(root);
    // Takes its height from the same function as the frame, so the content below doesn't jump when
    // the frame replaces it.
    const room = element('div', '');
    room.style.height = `${getPluginHeight(this.config)}px`;
    root.append(room);
    void this.fill(root);
    return undefined;
  }

  /**
   * Failures to get the installation or to build the frame end in the catch below, which is why
   * callers can drop the promise with void.
   */
  private async fill(root: HTMLElement): Promise<void> {
    const { installationId } = this.getValues();
    try {
      const shown = installationId
        ? await this.createFrame(installationId)
        : createNote('widgets.plugin.error.installation-id.missing');
      root.replaceChildren(shown);
    } catch (error) {
      console.warn('A plugin could not be shown', error);
      // Set for both kinds of failure, so a refresh asks again even where the note offers no
      // reload.
      this.hasFailed = true;
      // A failed request or a script that didn't load may work next time, so readers get a way to
      // reload. Other errors, such as a missing front end, show the note about the installation
      // ID.
      const isLost = error instanceof RequestError || isScriptLost(error);
      root.replaceChildren(
        isLost
          ? createFailureNote(this.config.isEditor ? undefined : () => this.refresh())
          : createNote('widgets.plugin.error.installation-id.id-unavailable'),
      );
    }
  }

  /** A front end that has come stays as it is, for people may be at work in it; one that hasn't is asked for again. */
  override refresh(): void {
    // Also returns before the widget has an element, as there is nothing to fill yet.
    if (!this.hasFailed || !this.widget) return;
    // Cleared before the request starts, so a second refresh in the meantime returns above instead
    // of asking twice.
    this.hasFailed = false;
    void this.communicationMgr.dispose();
    this.communicationMgr = new PluginCommunicationMgr();
    void this.fill(this.widget);
  }

  override dispose(): void {
    void this.communicationMgr.dispose();
    super.dispose();
  }

  /**
   * Throws instead of returning nothing; the caller turns each error into a note.
   */
  private async createFrame(installationId: string): Promise<HTMLIFrameElement> {
    const { disableInteraction, disableScrolling } = this.getValues();
    const installation = await installationsApi.getById(installationId);
    const frontEnd = readFrontEnd(api.getPluginLink(installation, 'frontend'));
    if (!frontEnd) throw new Error('It has no front end');
    const title = i18n.getContent(installation.config?.localization)?.title;
    const frame = createPluginFrame(frontEnd, permissions, title);
    const { isEditor } = this.config;
    // In the editor the frame takes no pointer input, whatever the settings say. It doesn't scroll
    // there either: isStill alone is enough for 'no' below.
    const isStill = isEditor || isOn(disableInteraction);
    frame.style.height = `${getPluginHeight(this.config)}px`;
    frame.style.pointerEvents = isStill ? 'none' : '';
    frame.setAttribute('scrolling', isStill || isOn(disableScrolling) ? 'no' : 'auto');
    if (!isEditor) {
      // It may speak as soon as it stands in the page.
      await this.communicationMgr.start({ frame, origins: getPluginOrigins(frontEnd, installation) });
    }
    return frame;
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Plugin': typeof Plugin;
  }
}
zarn.setModule(Plugin.registryName, Plugin);
