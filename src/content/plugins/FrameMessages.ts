import { zarn } from '../../core/registry/zarn';
import type { PluginCommunicator, PluginPlace } from '../../shell/plugins/PluginCommunicationMgr';
import { createOlderReply, createReply } from './pluginMessages';

/** Answers a plugin that is shown in a frame. Only the plugin's own pages get answers, wherever the frame has moved. */
export class FrameMessages implements PluginCommunicator {
  private readonly places: PluginPlace[] = [];
  private isDisposed = false;

  init(place: PluginPlace): void {
    if (this.isDisposed) return;
    this.places.push(place);
    window.addEventListener('message', this.receiveMessage);
  }

  dispose(): void {
    this.isDisposed = true;
    window.removeEventListener('message', this.receiveMessage);
  }

  private readonly receiveMessage = async (event: MessageEvent): Promise<void> => {
    const { source, data, origin } = event;
    const isServed = this.places.some(
      ({ frame, origins }) => source && frame?.contentWindow === source && origins.includes(origin),
    );
    if (!isServed || !data) return;
    try {
      const reply = await (Array.isArray(data) ? createReply(data) : createOlderReply(data));
      (source as Window).postMessage(reply, origin);
    } catch {
      // Frames also send messages that are meant for others.
    }
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.plugin.type.postMessage': typeof FrameMessages;
  }
}
zarn.setModule('corvane.plugin.type.postMessage', FrameMessages);
