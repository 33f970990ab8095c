import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Where a plugin is shown: in a frame, or in a tab of the phone app. */
export interface PluginPlace {
  frame?: HTMLIFrameElement;
  tab?: BridgeTab;
  /** Only pages from there are the plugin's. */
  origins: readonly string[];
}

/** Carries messages between the client and a plugin. */
export interface PluginCommunicator {
  /** Begins to listen, unless the plugin has been left meanwhile. */
  init(place: PluginPlace): void;
  dispose(): void;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.plugin.communicationMgr': typeof PluginCommunicationMgr;
  }
}

/** Loads what a plugin needs to talk to the client, which depends on where the plugin is shown. */
export class PluginCommunicationMgr {
  readonly communicator: Promise<PluginCommunicator>;

  constructor(nativeTab?: BridgeTab | null) {
    const isInNativeTab = vel.native === 'ios' && nativeTab;
    this.communicator = zarn
      .load(isInNativeTab ? 'corvane.plugin.type.nativeMessage' : 'corvane.plugin.type.postMessage')
      .then((Communicator) => new Communicator());
    // `start` fails then, too, and its caller deals with that.
    this.communicator.catch(() => {});
  }

  async start(place: PluginPlace): Promise<void> {
    (await this.communicator).init(place);
  }

  async dispose(): Promise<void> {
    const communicator = await this.communicator.catch(() => undefined);
    communicator?.dispose();
  }
}
zarn.setModule('corvane.plugin.communicationMgr', PluginCommunicationMgr);
