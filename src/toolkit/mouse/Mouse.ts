import { zarn } from '../../core/registry/zarn';

type ScrollEvent = 'scrollend' | 'scrollstart';

/** So many pixels before the end, the rest of a list is asked for. */
const endDistance = 300;

/** Watches an element, or the page by its root element, for reaching the end or the top when the user scrolls. */
export class Mouse {
  private readonly watchers = new Map<ScrollEvent, Map<() => void, () => void>>();
  private readonly source: EventTarget;

  constructor(readonly element: HTMLElement) {
    const { ownerDocument } = element;
    this.source = element === ownerDocument.documentElement ? ownerDocument : element;
  }

  /** Whether the end is in view or soon will be. */
  isNearEnd(): boolean {
    const { scrollTop, scrollHeight, clientHeight } = this.element;
    return scrollTop + clientHeight >= scrollHeight - endDistance;
  }

  on(name: ScrollEvent, handler: () => void): void {
    this.off(name, handler);
    let last = this.element.scrollTop;
    const watch = () => {
      const { scrollTop } = this.element;
      const isDown = scrollTop > last;
      const isUp = scrollTop < last;
      last = scrollTop;
      if (name === 'scrollend' ? isDown && this.isNearEnd() : isUp && scrollTop <= 0) handler();
    };
    this.source.addEventListener('scroll', watch, { passive: true });
    const watchers = this.watchers.get(name) ?? new Map<() => void, () => void>();
    this.watchers.set(name, watchers.set(handler, watch));
  }

  off(name: ScrollEvent, handler: () => void): void {
    const watch = this.watchers.get(name)?.get(handler);
    if (watch) this.source.removeEventListener('scroll', watch);
    this.watchers.get(name)?.delete(handler);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.Mouse': typeof Mouse;
  }
}
zarn.setModule('vel.util.Mouse', Mouse);
