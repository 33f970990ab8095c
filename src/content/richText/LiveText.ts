import { zarn } from '../../core/registry/zarn';
import { loadImages } from '../../toolkit/images/loadImages';
import { sanitizeLinkElAttributes } from '../../toolkit/links/sanitizeLinkElAttributes';
import { showWithoutCode } from '../widgets/showWithoutCode';
import { placeholderSelector } from '../widgets/storedWidget';
import type { WidgetMgr } from '../widgets/WidgetMgr';
import { enhanceAttachments } from './attachments';
import { replaceSlideshows, showThumbnails } from './galleries';
import { limitEffects } from './limitEffects';
import { scopeSheets } from './scopeSheets';

/** Shows the pictures of a text and takes from its links what could run script. */
export function showPicturesAndLinks(text: HTMLElement): void {
  loadImages(text);
  for (const link of text.querySelectorAll('a')) sanitizeLinkElAttributes(link);
}

/** Runs before anybody sees the text: at once, or as soon as it stands in the document. */
function whenPlaced(text: HTMLElement, run: () => void): void {
  const check = () => {
    if (!text.isConnected) return;
    observer.disconnect();
    run();
  };
  const observer = new ResizeObserver(check);
  observer.observe(text);
  check();
}

/**
 * Keeps the styles that a part of a text brings within the text, and from freezing the window. Browsers know them only in
 * the document, and the page of a post that is known already is drawn before it stands there.
 */
export function limitStyles(text: HTMLElement, part = text): void {
  whenPlaced(text, () => {
    const hasSheets = scopeSheets(text, part);
    limitEffects(text, hasSheets ? text : part);
  });
}

const reportFailure = (error: unknown) => console.warn('A part of a text stays as it is stored', error);

/** What moves in a shown text: its widgets, galleries, videos and files. Each text that is shown has its own. */
export class LiveText {
  isOver = false;
  private readonly life = new AbortController();
  private manager?: WidgetMgr;

  constructor(
    private readonly text: HTMLElement,
    private readonly collapseGalleries = true,
  ) {}

  /** Resolves when all of it is there; no part waits for another. */
  async start(): Promise<void> {
    // Components can't be drawn while the framework still puts the text into the page.
    await null;
    if (this.isOver) return;
    replaceSlideshows(this.text);
    const parts = [this.showVideos(), this.showGalleriesAndFiles(this.text), this.showWidgets()];
    await Promise.all(parts.map((part) => part.catch(reportFailure)));
  }

  refreshWidgets(): void {
    this.manager?.refreshWidgets();
  }

  dispose(): void {
    this.isOver = true;
    // The framework is taking the text away; components can end once it has finished.
    queueMicrotask(() => this.life.abort());
  }

  /** One handler does for the whole text: it also notices videos that come later, with widgets. */
  private async showVideos(): Promise<void> {
    if (!this.text.querySelector('.video')) return;
    const VideoElementHandler = await zarn.load('VideoElementHandler');
    if (this.isOver) return;
    const handler = new VideoElementHandler(this.text, 'div.video:not(.replaced, .item)');
    this.life.signal.addEventListener('abort', () => handler.dispose());
  }

  private async showGalleriesAndFiles(part: HTMLElement): Promise<void> {
    const { signal } = this.life;
    // Those in a widget's placeholder follow once the widget is there.
    const files = [...part.querySelectorAll<HTMLAnchorElement>('a.attachment')].filter(
      (file) => !file.closest(placeholderSelector),
    );
    await Promise.all([
      showThumbnails(part, signal, this.collapseGalleries),
      enhanceAttachments(files, signal),
    ]);
  }

  private async showWidgets(): Promise<void> {
    if (!this.text.querySelector(`${placeholderSelector}, news-slider-block`)) return;
    const WidgetMgr = await zarn.load('corvane.content.widgetMgr').catch((error) => {
      showWithoutCode(this.text);
      throw error;
    });
    if (this.isOver) return;
    const manager = new WidgetMgr(String(Date.now()));
    manager.onPlaced = (widget) => {
      limitStyles(this.text, widget);
      this.showGalleriesAndFiles(widget).catch(reportFailure);
    };
    this.manager = manager;
    this.life.signal.addEventListener('abort', () => manager.dispose());
    await manager.render(this.text);
  }
}
