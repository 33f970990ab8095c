import { transitionEnd } from '../dom/transitionEnd';
import { Emitter } from '../events/Emitter';
import { watchSidewaysDrags } from './watchSidewaysDrags';

type DrawerState = 'open' | 'closed';

export interface SwipeDrawerOptions {
  /** What moves sideways. */
  element: HTMLElement;
  /** Where a drag may begin. */
  dragElement?: HTMLElement | null;
  /** Place of the closed element in pixels from its own; asked at each movement, since screens turn. */
  closedAt: () => number;
  openAt: () => number;
}

interface SwipeDrawerEvents {
  /** A drag begins to move the element. */
  start: undefined;
  /** The finger has left; `state` says where the element moves now. */
  end: undefined;
  /** A movement has come to its end. */
  animated: undefined;
}

/** Pixels a millisecond from which on a drag is a flick. */
const FLICK_SPEED = 0.4;

/** Moves an element sideways between a closed and an open place, by call or by finger. */
export class SwipeDrawer extends Emitter<SwipeDrawerEvents> {
  /** Where the element is or moves to. */
  state: DrawerState = 'closed';
  private movement: Promise<void> = Promise.resolve();
  private movements = 0;
  private isMoving = false;
  private stopWatching?: () => void;

  constructor(private options: SwipeDrawerOptions) {
    super();
  }

  open(): Promise<void> {
    if (this.state === 'closed' && !this.isMoving) {
      this.place(this.options.closedAt());
      // The movement starts from here only if the browser has seen it.
      this.options.element.getBoundingClientRect();
    }
    return this.moveTo('open');
  }

  /** Closes, or waits for the closing that a finger has begun. */
  close(): Promise<void> {
    return this.state === 'closed' ? this.movement : this.moveTo('closed');
  }

  /** Lets fingers drag the element. */
  enable(): void {
    const { dragElement } = this.options;
    if (this.stopWatching || !dragElement) return;
    this.stopWatching = watchSidewaysDrags(dragElement, {
      canStart: () => !this.isMoving,
      onStart: () => this.emit('start'),
      onMove: (distance) => this.place(this.getDraggedPlace(distance)),
      onEnd: (distance, speed) => {
        void this.moveTo(speed === undefined ? this.state : this.getAim(distance, speed));
        this.emit('end');
      },
    });
  }

  disable(): void {
    this.stopWatching?.();
    this.stopWatching = undefined;
  }

  /** Changes where a drag may begin, and lets it begin there. */
  setDragElement(element: HTMLElement): void {
    this.disable();
    this.options.dragElement = element;
    this.enable();
  }

  /** Leaves the element as if it had never been moved. */
  release(): void {
    this.disable();
    this.movements += 1;
    this.isMoving = false;
    this.place(0);
    this.options.element.style.transition = '';
  }

  private moveTo(state: DrawerState): Promise<void> {
    const { element, openAt, closedAt } = this.options;
    this.state = state;
    element.style.transition = 'transform var(--motion) var(--ease)';
    this.place(state === 'open' ? openAt() : closedAt());
    this.movement = this.finishMovement(element);
    return this.movement;
  }

  private async finishMovement(element: HTMLElement): Promise<void> {
    this.movements += 1;
    const movement = this.movements;
    this.isMoving = true;
    await transitionEnd(element);
    if (movement !== this.movements) return;
    element.style.transition = '';
    this.isMoving = false;
    this.emit('animated');
  }

  /** An element in its own place keeps no transform, which would hold fixed elements inside it. */
  private place(x: number): void {
    this.options.element.style.transform = x ? `translate3d(${x}px, 0, 0)` : '';
  }

  private getDraggedPlace(distance: number): number {
    const [open, closed] = [this.options.openAt(), this.options.closedAt()];
    const from = this.state === 'open' ? open : closed;
    return Math.min(Math.max(from + distance, Math.min(open, closed)), Math.max(open, closed));
  }

  /** A flick decides by its direction, a slow drag by the nearer place. */
  private getAim(distance: number, speed: number): DrawerState {
    const [open, closed] = [this.options.openAt(), this.options.closedAt()];
    if (Math.abs(speed) > FLICK_SPEED) return speed > 0 === closed > open ? 'closed' : 'open';
    const place = this.getDraggedPlace(distance);
    return Math.abs(place - open) <= Math.abs(place - closed) ? 'open' : 'closed';
  }
}
