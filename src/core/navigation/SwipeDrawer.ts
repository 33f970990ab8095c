import { transitionEnd } from '../dom/transitionEnd';
import { Emitter } from '../events/Emitter';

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

interface Drag {
  pointer: number;
  startX: number;
  startY: number;
  /** Recent places of the finger, from which a flick is told. */
  trail: { x: number; time: number }[];
  moves: boolean;
}

/** Pixels that a finger may tremble before it drags. */
const TOLERANCE = 10;
/** Pixels a millisecond from which on a drag is a flick. */
const FLICK_SPEED = 0.4;
const FLICK_TIME_MS = 100;

/** Moves an element sideways between a closed and an open place, by call or by finger. */
export class SwipeDrawer extends Emitter<SwipeDrawerEvents> {
  state: 'open' | 'closed' = 'closed';
  private drag: Drag | null = null;
  private movement: Promise<void> = Promise.resolve();
  private movements = 0;
  private isMoving = false;
  private isEnabled = false;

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
    if (this.isEnabled) return;
    this.isEnabled = true;
    this.listen();
  }

  disable(): void {
    this.isEnabled = false;
    this.setDragElement(this.options.dragElement);
  }

  /** Leaves the element as if it had never been moved. */
  release(): void {
    this.disable();
    this.endDrag();
    this.movements += 1;
    this.place(0);
    this.options.element.style.transition = '';
  }

  /** Changes where a drag may begin. */
  setDragElement(element?: HTMLElement | null): void {
    const { dragElement } = this.options;
    if (dragElement) dragElement.style.touchAction = '';
    dragElement?.removeEventListener('pointerdown', this.onDown);
    this.options.dragElement = element;
    if (this.isEnabled) this.listen();
  }

  private listen(): void {
    const { dragElement } = this.options;
    // The browser keeps the vertical gestures and leaves the horizontal ones to the drawer.
    if (dragElement) dragElement.style.touchAction = 'pan-y pinch-zoom';
    dragElement?.addEventListener('pointerdown', this.onDown);
  }

  private moveTo(state: 'open' | 'closed'): Promise<void> {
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

  private onDown = (event: PointerEvent): void => {
    const isIgnored = (event.target as Element).closest('[data-snap-ignore="true"]');
    if (event.pointerType !== 'touch' || !event.isPrimary || this.isMoving || isIgnored) return;
    const { clientX: x, clientY: y, pointerId: pointer } = event;
    this.drag = { pointer, startX: x, startY: y, trail: [{ x, time: event.timeStamp }], moves: false };
    window.addEventListener('pointermove', this.onMove);
    window.addEventListener('pointerup', this.onUp);
    window.addEventListener('pointercancel', this.onUp);
  };

  private onMove = (event: PointerEvent): void => {
    const { drag } = this;
    if (event.pointerId !== drag?.pointer) return;
    const movedX = event.clientX - drag.startX;
    if (!drag.moves) {
      const movedY = Math.abs(event.clientY - drag.startY);
      if (Math.max(Math.abs(movedX), movedY) < TOLERANCE) return;
      if (movedY > Math.abs(movedX)) {
        this.endDrag();
        return;
      }
      drag.moves = true;
      this.emit('start');
    }
    drag.trail = drag.trail.filter(({ time }) => event.timeStamp - time < FLICK_TIME_MS);
    drag.trail.push({ x: event.clientX, time: event.timeStamp });
    this.place(this.getDraggedPlace(movedX));
  };

  private onUp = (event: PointerEvent): void => {
    const { drag } = this;
    if (event.pointerId !== drag?.pointer) return;
    this.endDrag();
    if (!drag.moves) return;
    const isCancelled = event.type === 'pointercancel';
    void this.moveTo(
      isCancelled ? this.state : this.getAim(event.clientX - drag.startX, drag, event.timeStamp),
    );
    this.emit('end');
  };

  private endDrag(): void {
    this.drag = null;
    window.removeEventListener('pointermove', this.onMove);
    window.removeEventListener('pointerup', this.onUp);
    window.removeEventListener('pointercancel', this.onUp);
  }

  private getDraggedPlace(movedX: number): number {
    const [open, closed] = [this.options.openAt(), this.options.closedAt()];
    const from = this.state === 'open' ? open : closed;
    return Math.min(Math.max(from + movedX, Math.min(open, closed)), Math.max(open, closed));
  }

  /** A flick decides by its direction, a slow drag by the nearer place. */
  private getAim(movedX: number, { trail }: Drag, now: number): 'open' | 'closed' {
    const [open, closed] = [this.options.openAt(), this.options.closedAt()];
    const [first, last] = [trail[0], trail[trail.length - 1]];
    const speed = (last.x - first.x) / Math.max(now - first.time, 1);
    if (Math.abs(speed) > FLICK_SPEED) return speed > 0 === closed > open ? 'closed' : 'open';
    const place = this.getDraggedPlace(movedX);
    return Math.abs(place - open) <= Math.abs(place - closed) ? 'open' : 'closed';
  }
}
