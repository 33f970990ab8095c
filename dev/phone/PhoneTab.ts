/*
 * Shows a page in a frame over the client and reports what happens to it through two events. The
 * constructor builds the bar and the frame and puts them into the document. Each load then either
 * closes the tab, if the address fits the pattern in the options, or emits loadFinished. The first
 * button, close() and a fitting address all end in leave().
 */
import type { NativeTab, NativeTabOptions, TabClosedEvent } from '../../src/core/bridge/nativeBridge';
import { PhoneEvent } from './PhoneEvent';

const style = {
  tab: 'position: fixed; inset: 0; z-index: 9999; display: flex; flex-direction: column; background: #fff',
  bar: 'display: flex; gap: 12px; align-items: center; padding: calc(12px + var(--safe-area-inset-top, 0px)) 12px 12px; font: 16px system-ui; background: #eee',
  page: 'flex: 1; border: 0',
};

/** The in-app browser tab: a frame over the client. Scripts reach only pages of the client's own address. */
export class PhoneTab implements NativeTab {
  readonly closed = new PhoneEvent<TabClosedEvent>();
  readonly loadFinished = new PhoneEvent<{ url?: string }>();
  private readonly element = document.createElement('section');
  private readonly bar = document.createElement('header');
  private readonly title = document.createElement('strong');
  private readonly page = document.createElement('iframe');

  constructor(private readonly options: NativeTabOptions) {
    this.element.style.cssText = style.tab;
    this.bar.style.cssText = style.bar;
    this.page.style.cssText = style.page;
    this.title.textContent = options.title ?? options.url;
    this.title.style.flex = '1';
    this.addButton({ title: String(options.buttonText ?? 'Close') }, () => this.leave(true));
    this.bar.prepend(this.title);
    this.page.addEventListener('load', () => this.onLoad());
    this.page.src = options.url;
    this.element.append(this.bar, this.page);
    document.body.append(this.element);
  }

  /** Closes the tab, as its button does. */
  leave(userCancelled: boolean): void {
    // Read before the element goes, for a frame outside the document has no contentWindow and only
    // the first address would be left.
    const url = this.address;
    this.element.remove();
    this.closed.emit({ url, userCancelled });
  }

  executeJS(code: string, success?: (value: unknown) => void, error?: (error?: unknown) => void): void {
    let value: unknown;
    try {
      // The eval of the frame's window runs the code inside that page. For a page of another
      // origin the access throws, which ends in the error callback.
      value = (this.page.contentWindow as unknown as { eval(code: string): unknown }).eval(code);
    } catch (failure) {
      error?.(failure);
      return;
    }
    // Outside the try, so that an exception in the success callback isn't taken for a failure of
    // the script.
    success?.(value);
  }

  setTitle(title: string, success: () => void): void {
    this.title.textContent = title;
    success();
  }

  close(success: () => void): void {
    this.leave(false);
    success();
  }

  addButton({ title, icon }: { title?: string; icon?: string }, onTap: () => void): void {
    const button = document.createElement('button');
    button.textContent = title ?? icon ?? '';
    button.addEventListener('click', onTap);
    this.bar.append(button);
  }

  private get address(): string {
    try {
      return this.page.contentWindow?.location.href ?? this.options.url;
    } catch {
      // The browser refuses to tell the location of a page of another origin, so the address that
      // the tab was opened with stands in.
      return this.options.url;
    }
  }

  private onLoad(): void {
    const { pattern } = this.options;
    const parts = pattern?.split('*').map((part) => part.replace(/[^\w]/g, '\\$&'));
    if (parts && new RegExp(`^${parts.join('.*')}$`).test(this.address)) this.leave(false);
    else this.loadFinished.emit({ url: this.address });
  }
}
