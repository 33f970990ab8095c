import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { PullToRefreshHandle } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { createIcon } from '../icons/createIcon';
import { IconGlyph } from '../icons/IconGlyph';
import './pullToRefresh.css';

const { createEl } = domUtil;

/** A shorter pull is none, so that a tap shows nothing. */
const START = 10;

interface PullToRefreshOptions {
  /** Loads the content again, and knows whether the user asked. Without a promise, `afterLoad` ends the loading. */
  callback: (isPulled: boolean) => unknown;
}

/** Lets the user pull a scrolling element down to load its content again. */
export class PullToRefresh implements PullToRefreshHandle {
  /** The sign that shows above the content while the user pulls and while the content loads. */
  readonly el = createEl('div', 'ptr', null, { hidden: '', 'aria-hidden': 'true' });
  private readonly badge = createEl('div', 'ptr__wrapper', null, null, this.el);
  private readonly threshold = appEnvironment.isIOS ? 80 : 90;
  private startY?: number;
  private distance = 0;
  private isLoading = false;
  private scrollOffset = 0;

  constructor(
    private readonly content: HTMLElement,
    private readonly options: PullToRefreshOptions,
  ) {
    this.el.classList.toggle('ptr--over-content', !appEnvironment.isIOS);
    content.prepend(this.el);
    content.addEventListener('touchstart', this.begin, { passive: true });
    content.addEventListener('touchmove', this.pull, { passive: true });
    content.addEventListener('touchend', this.release);
    content.addEventListener('touchcancel', this.cancel);
  }

  /** Shows the sign and loads the content. */
  load(isPulled = false): void {
    if (this.isLoading) return;
    this.showLoading();
    const result = this.options.callback(isPulled) as Partial<PromiseLike<unknown>> | undefined;
    const end = () => this.afterLoad();
    result?.then?.(end, end);
  }

  /** Ends the loading, with the content where it stood at first. */
  afterLoad(): void {
    this.hideLoading();
    if (this.content.scrollTop < this.scrollOffset) this.content.scrollTop = this.scrollOffset;
  }

  showLoading(): void {
    this.isLoading = true;
    this.distance = this.threshold;
    this.draw();
  }

  hideLoading(): void {
    this.isLoading = false;
    this.distance = 0;
    this.draw();
  }

  /** Tells how far the content is scrolled at first, to hide what stands above it. */
  updateScrollOffset(pixels: number): void {
    this.scrollOffset = pixels;
  }

  dispose(): void {
    this.content.removeEventListener('touchstart', this.begin);
    this.content.removeEventListener('touchmove', this.pull);
    this.content.removeEventListener('touchend', this.release);
    this.content.removeEventListener('touchcancel', this.cancel);
    this.el.remove();
  }

  private readonly begin = ({ touches }: TouchEvent): void => {
    const isAtTop = this.content.scrollTop <= 0;
    this.startY = isAtTop && touches.length === 1 ? touches[0].screenY : undefined;
  };

  private readonly pull = ({ touches }: TouchEvent): void => {
    if (this.startY === undefined || this.isLoading || this.content.scrollTop > 0) return;
    const distance = Math.min(touches[0].screenY - this.startY, this.threshold);
    this.distance = distance > START ? distance : 0;
    this.draw();
  };

  private readonly release = (): void => {
    if (this.isLoading) return;
    if (this.distance >= this.threshold) this.load(true);
    else this.cancel();
  };

  private readonly cancel = (): void => {
    this.startY = undefined;
    if (!this.isLoading) this.hideLoading();
  };

  private draw(): void {
    const { el, badge, distance, threshold, isLoading } = this;
    el.hidden = distance === 0;
    el.classList.toggle('ptr--state-active', !isLoading && distance > 0);
    el.classList.toggle('ptr--state-loading', isLoading);
    el.style.height = `${distance}px`;
    badge.style.transform = `scale(${Math.max(0.3, distance / threshold)})`;
    if (isLoading) {
      badge.replaceChildren();
      new Spinner({ parent: badge, cssClass: 'ptr__spinner' }, { radius: 5, length: 4 });
      return;
    }
    const icon = createIcon(IconGlyph.reload, 'ptr__icon');
    icon.style.transform = `rotate(${2 * distance}deg)`;
    badge.replaceChildren(icon);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.PullToRefresh': typeof PullToRefresh;
  }
}
zarn.setModule('vel.ui.widget.PullToRefresh', PullToRefresh);
