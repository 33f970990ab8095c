import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { zarn } from '../../core/registry/zarn';
import type { PluginCommunicator, PluginPlace } from '../../shell/plugins/PluginCommunicationMgr';
import { createReply } from './pluginMessages';
import { pluginUtil } from './pluginUtil';

const POLL_MS = 50;
const PROBE_MS = 100;
const PROBES = 11;

const readMessages = 'JSON.stringify(window.Corvane.plugins.getMessages())';
/** Newer pages queue requests, simple ones only want to know where they run. */
const askForKind =
  "window.Corvane ? (window.Corvane.plugins && window.Corvane.plugins.getMessages ? 'full' : 'simple') : ''";

/**
 * Answers a plugin that the phone app shows in a tab. Nothing in the tab can call the client, so its requests are
 * fetched from the page many times a second.
 */
export class TabMessages implements PluginCommunicator {
  private tab?: BridgeTab;
  private origins: string[] = [];
  private polling?: ReturnType<typeof setInterval>;
  private probing?: ReturnType<typeof setTimeout>;
  private isDisposed = false;

  init({ tab, origins }: PluginPlace): void {
    if (!tab || this.isDisposed) return;
    this.tab = tab;
    this.origins = [...origins];
    tab.addListener('closed', () => this.dispose());
    let isFirstPage = true;
    // The first page may take long to load, and others of the plugin may follow it.
    tab.addListener('loadFinished', ({ url = '' }) => {
      // The front end may have redirected to a site that nobody has named.
      if (isFirstPage && URL.canParse(url)) this.origins.push(new URL(url).origin);
      isFirstPage = false;
      this.serve();
    });
    this.serve();
  }

  dispose(): void {
    this.isDisposed = true;
    this.stop();
    this.tab = undefined;
  }

  private serve(): void {
    this.stop();
    if (!this.tab) return;
    this.polling = setInterval(() => this.poll(), POLL_MS);
    this.probe(PROBES);
  }

  private stop(): void {
    clearInterval(this.polling);
    clearTimeout(this.probing);
  }

  private poll(): void {
    this.run(
      `window.Corvane && window.Corvane.plugins && window.Corvane.plugins.getMessages ? ${readMessages} : ''`,
      (answer) => {
        for (const request of readRequests(answer)) void this.answer(request);
      },
    );
  }

  private async answer(request: unknown[]): Promise<void> {
    const reply = await createReply(request, { nativeTab: this.tab });
    this.run(`window.Corvane.plugins.putMessage(${JSON.stringify(reply)})`);
  }

  private probe(tries: number): void {
    const onAnswer = (kind: unknown) => {
      if (kind === 'full') return;
      if (!kind && tries > 1) {
        this.probing = setTimeout(() => this.probe(tries - 1), PROBE_MS);
        return;
      }
      this.stop();
      if (kind !== 'simple') return;
      this.inject('platform', pluginUtil.getPluginPlatformInfo());
      this.inject('language', pluginUtil.getPluginLanguageInfo());
    };
    this.run(askForKind, onAnswer, () => this.stop());
  }

  private inject(name: string, value: object): void {
    this.run(`window.Corvane.${name} = ${JSON.stringify(value)}`);
  }

  /** Runs a script in the tab while it shows a page of the plugin. */
  private run(script: string, onValue?: (value: unknown) => void, onError?: () => void): void {
    const isOwnPage = `${JSON.stringify(this.origins)}.indexOf(window.location.origin) >= 0`;
    this.tab?.executeJS(`${isOwnPage} ? (${script}) : ''`, onValue, onError);
  }
}

function readRequests(answer: unknown): unknown[][] {
  if (typeof answer !== 'string' || !answer) return [];
  try {
    const requests: unknown = JSON.parse(answer);
    return Array.isArray(requests) ? requests.filter(Array.isArray) : [];
  } catch {
    return [];
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.plugin.type.nativeMessage': typeof TabMessages;
  }
}
zarn.setModule('corvane.plugin.type.nativeMessage', TabMessages);
