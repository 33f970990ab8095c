import { Emitter } from '../../core/events/Emitter';
import { MenuItem } from '../menu/MenuItem';
import { menuStore } from '../menu/menuStore';
import { QuicklinksApi } from './QuicklinksApi';

/** The entries in the header, loaded once and again with every change of the menu. */
export class QuicklinksStore extends Emitter<{ quicklinksChanged: undefined }> {
  private readonly quicklinksApi = new QuicklinksApi();
  private quicklinks?: MenuItem[];
  /** The newest request, unless it has failed. */
  private quicklinksCall?: Promise<void>;

  constructor() {
    super();
    menuStore.on('menuChanged', () => void this.fetchQuicklinks(true));
  }

  /** The list as the server has it; the one that is known when it can't be loaded. */
  async fetchQuicklinks(force = false): Promise<MenuItem[]> {
    if (force || !this.quicklinksCall) this.quicklinksCall = this.load();
    await this.quicklinksCall;
    return this.quicklinks ?? [];
  }

  getQuicklinks(): MenuItem[] | undefined {
    return this.quicklinks;
  }

  private load(): Promise<void> {
    const isNewest = () => this.quicklinksCall === call;
    const call = this.quicklinksApi.getQuicklinks().then(
      ({ data = [] }) => {
        if (!isNewest()) return;
        this.quicklinks = data.map(MenuItem.fromResponseItem);
        this.emit('quicklinksChanged');
      },
      (error: Error) => {
        console.warn('The quick links could not be loaded:', error.message);
        if (isNewest()) this.quicklinksCall = undefined;
      },
    );
    return call;
  }
}

export const quicklinksStore = new QuicklinksStore();
