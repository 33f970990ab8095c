import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Carries messages between the client and a plugin. */
export interface PluginCommunicator {
  /** Begins to listen: to the native tab, or to the plugin's frame. */
  init(tab?: BridgeTab): void;
  dispose(): void;
}

type CommunicatorClass = new (manager: PluginCommunicationMgr) => PluginCommunicator;

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.plugin.communicationMgr': typeof PluginCommunicationMgr;
    /** For plugins in a native tab on iOS. */
    'corvane.plugin.type.nativeMessage': CommunicatorClass;
    /** For plugins in a frame. */
    'corvane.plugin.type.postMessage': CommunicatorClass;
  }
}

/** Loads what a plugin needs to talk to the client, which depends on where the plugin is shown. */
export class PluginCommunicationMgr {
  /** Nothing in a build that doesn't hold the communicator. */
  readonly communicator: Promise<PluginCommunicator | undefined>;

  constructor(nativeTab?: BridgeTab | null) {
    const isInNativeTab = vel.native === 'ios' && nativeTab;
    this.communicator = zarn
      .load(isInNativeTab ? 'corvane.plugin.type.nativeMessage' : 'corvane.plugin.type.postMessage')
      .then((Communicator) => new Communicator(this))
      .catch(ignoreMissing);
  }

  async start(target?: BridgeTab): Promise<void> {
    (await this.communicator)?.init(target);
  }

  async dispose(): Promise<void> {
    (await this.communicator)?.dispose();
  }
}
zarn.setModule('corvane.plugin.communicationMgr', PluginCommunicationMgr);
