import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import type { PullToRefresh } from '../../toolkit/pullToRefresh/PullToRefresh';
import { ConversationListChooser, type ListName } from '../list/ConversationListChooser';
import { createConversationButton } from './createInboxHeader';
import './inbox.css';

const { createEl } = domUtil;

interface InboxFrameOptions {
  /** Shows the conversations. */
  rows: HTMLElement;
  listName: ListName;
  onChooseList: (name: ListName) => void;
  /** Begins a new conversation; missing for those who can't. */
  onCreate?: () => void;
  load: () => Promise<void>;
}

/** The list on the screen: desktops have a header above it, phones load it again when it is pulled down. */
export class InboxFrame {
  readonly widget = createEl('div', 'inbox page-content scrolling', null, { 'aria-live': 'polite' });
  private chooser?: ConversationListChooser;
  private pullToRefresh?: PullToRefresh;

  constructor(private readonly options: InboxFrameOptions) {
    if (vel.mobile) void this.addPullToRefresh();
    else this.widget.append(this.createHeader());
    this.widget.append(options.rows);
  }

  /** Names the list that is shown. */
  showName(name: ListName): void {
    this.chooser?.changeSelection(name);
  }

  /** Loads the list again; phones show that they do. */
  reload(): void {
    if (this.pullToRefresh) this.pullToRefresh.load();
    else void this.options.load();
  }

  dispose(): void {
    this.pullToRefresh?.dispose();
    this.widget.remove();
  }

  private createHeader(): HTMLElement {
    const { listName, onChooseList, onCreate } = this.options;
    const header = createEl('div', 'header');
    this.chooser = new ConversationListChooser({
      selected: listName,
      onChange: (name) => onChooseList(name as ListName),
      parent: header,
    });
    if (onCreate) header.append(createConversationButton(onCreate));
    return header;
  }

  private async addPullToRefresh(): Promise<void> {
    const Widget = await zarn.load('vel.ui.widget.PullToRefresh');
    this.pullToRefresh = new Widget(this.widget, { callback: this.options.load });
  }
}
