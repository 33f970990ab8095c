import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { findScrollArea } from '../../toolkit/lists/EndlessScrolling';
import { arrangeChildren, keepPlace, reuse } from '../changeInPlace';
import './list.css';

export interface ListOptions {
  /** Names the attribute in which rows carry the id of their record. */
  dataKeySuffix?: string;
  onSelect?: { callback: (id: string) => void };
  /** What an empty list says. */
  blankSlate?: string;
}

/** A list of records. On desktops one row is selected; phones open what is tapped and come back to the list. */
export class List<Entry extends { id: string }> {
  readonly itemDataKey: string;
  widget?: HTMLElement;
  private data: Entry[] = [];
  private selectedID?: string;
  private readonly spinner = new Spinner({ cssClass: 'alone list-loader' });

  constructor(private readonly options: ListOptions = {}) {
    const { dataKeySuffix = 'id', onSelect } = options;
    if (onSelect && typeof onSelect.callback !== 'function') {
      throw new TypeError('The onSelect callback method must be callable!');
    }
    this.itemDataKey = `data-${dataKeySuffix}`;
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = domUtil.createEl('div', 'scroller ma-list', null, { role: 'list', tabindex: 0 });
    domUtil.on(this.widget, 'click keydown', '.item', (event, row) => {
      if (a11yUtil.isTriggerEvent(event)) this.choose(event, row);
    });
    return this.widget;
  }

  /** Shows these records; the flag tells that there are more. */
  refresh(records: Entry[], hasMore = false): void {
    const isFirst = !this.data.length || !this.selectedID;
    this.data = records;
    if (isFirst) this.selectedID = records[0]?.id;
    this.draw();
    this.widget?.classList.toggle('more', hasMore);
    this.hideLoading();
  }

  /** Selects the row of a record, by default the first one's. */
  changeSelection(id = this.data[0]?.id): boolean {
    if (!this.data.length) return false;
    this.selectedID = id;
    this.markRows();
    return true;
  }

  prependListItem(record: Entry, isSelected = false): void {
    this.data = [record, ...this.data.filter(({ id }) => id !== record.id)];
    if (isSelected) this.selectedID = record.id;
    this.draw();
  }

  /** Draws a row anew, at the top unless it is to stay in its place; false when there is none. */
  updateListItem(record: Entry, staysInPlace = false): boolean {
    if (!this.findItemByID(record.id)) return false;
    if (!staysInPlace) this.prependListItem(record);
    else {
      this.data = this.data.map((known) => (known.id === record.id ? record : known));
      this.draw();
    }
    return true;
  }

  removeListItem({ id }: Pick<Entry, 'id'>): boolean {
    if (!this.findItemByID(id)) return false;
    this.data = this.data.filter((known) => known.id !== id);
    this.draw();
    return true;
  }

  findItemByID(id?: string): HTMLElement | undefined {
    const rows = (this.widget?.children ?? []) as Iterable<HTMLElement>;
    return id ? [...rows].find((row) => row.getAttribute(this.itemDataKey) === id) : undefined;
  }

  hasItems(): boolean {
    return this.data.length > 0;
  }

  /** Takes the rows away; the next refresh knows the selection. */
  clear(): void {
    this.widget?.replaceChildren();
  }

  showLoading(): void {
    this.spinner.showOrAdd(this.getWidget());
  }

  hideLoading(): void {
    this.spinner.wrapper.remove();
  }

  /** A record's row; lists of certain records draw more than this one. */
  _renderListItem(record: Entry): HTMLElement | undefined {
    const classes = `item with-arrow${vel.mobile ? ' clickable' : ''}`;
    return domUtil.createEl('div', classes, null, { [this.itemDataKey]: record.id });
  }

  private choose(event: Event, row: HTMLElement): void {
    const id = row.getAttribute(this.itemDataKey);
    if (!id || (!vel.mobile && id === this.selectedID)) return;
    event.preventDefault();
    this.changeSelection(id);
    this.options.onSelect?.callback(id);
  }

  private draw(): void {
    const list = this.getWidget();
    const focusedID = document.activeElement?.getAttribute(this.itemDataKey);
    const rows = this.data.flatMap((record) => this.getRow(record) ?? []);
    const change = () => arrangeChildren(list, rows.length ? rows : this.createBlankSlate());
    const area = findScrollArea(list);
    // A list that is at its top stays there and shows what comes in.
    if (area.scrollTop > 0) keepPlace(area, list, change);
    else change();
    this.markRows();
    const isFocusLost = focusedID && !list.contains(document.activeElement);
    if (isFocusLost) this.findItemByID(focusedID)?.focus({ preventScroll: true });
  }

  private getRow(record: Entry): HTMLElement | undefined {
    const row = this._renderListItem(record);
    return row && reuse(this.findItemByID(record.id), row);
  }

  private createBlankSlate(): HTMLElement[] {
    if (!this.options.blankSlate) return [];
    const element = domUtil.createEl('div', 'blank-slate');
    element.textContent = this.options.blankSlate;
    return [element];
  }

  private markRows(): void {
    if (vel.mobile || !this.widget) return;
    const { children, firstElementChild, lastElementChild } = this.widget;
    for (const row of children) {
      row.classList.toggle('first', row === firstElementChild);
      row.classList.toggle('last', row === lastElementChild);
      row.classList.toggle('selected', row.getAttribute(this.itemDataKey) === this.selectedID);
    }
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.List': typeof List;
  }
}
zarn.setModule('corvane.ui.widget.List', List);
