import { zarn } from '../../core/registry/zarn';
import type { PluginCommunicator, PluginPlace } from '../../shell/plugins/PluginCommunicationMgr';
import { createOlderReply, createReply } from './pluginMessages';

interface ServedFrame {
  frame: HTMLIFrameElement;
  /** The sites of the plugin. */
  origins: string[];
  /** A front end may redirect to a site that nobody has named; the first page in the frame that speaks tells which. */
  isSiteKnown: boolean;
}

/** Answers a plugin that is shown in a frame. Only the plugin's own pages get answers, wherever the frame has moved. */
export class FrameMessages implements PluginCommunicator {
  private readonly frames: ServedFrame[] = [];
  private isDisposed = false;

  init({ frame, origins }: PluginPlace): void {
    if (this.isDisposed || !frame) return;
    const served = { frame, origins: [...origins], isSiteKnown: false };
    this.frames.push(served);
    let pages = 0;
    frame.addEventListener('load', () => {
      pages += 1;
      if (pages > 1) served.isSiteKnown = true;
    });
    window.addEventListener('message', this.receiveMessage);
  }

  dispose(): void {
    this.isDisposed = true;
    window.removeEventListener('message', this.receiveMessage);
  }

  private readonly receiveMessage = async (event: MessageEvent): Promise<void> => {
    const { source, data, origin } = event;
    const served = this.frames.find(({ frame }) => source && frame.contentWindow === source);
    if (!served || !data) return;
    if (!served.isSiteKnown) served.origins.push(origin);
    served.isSiteKnown = true;
    if (!served.origins.includes(origin)) return;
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
