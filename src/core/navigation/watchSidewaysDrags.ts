export interface DragListener {
  /** Whether a drag may begin now. */
  canStart(): boolean;
  onStart(): void;
  /** The finger is that many pixels from where it began. */
  onMove(distance: number): void;
  /** The finger has left with that speed, in pixels a millisecond; nothing when the browser took the gesture over. */
  onEnd(distance: number, speed?: number): void;
}

interface Drag {
  pointer: number;
  startX: number;
  startY: number;
  /** Recent places of the finger, which tell its speed. */
  trail: { x: number; time: number }[];
  hasStarted: boolean;
}

/** Pixels that a finger may tremble before it drags. */
const TOLERANCE = 10;
const TRAIL_MS = 100;

/** Follows fingers that drag sideways over an element; returns the function that ends it. */
export function watchSidewaysDrags(element: HTMLElement, listener: DragListener): () => void {
  let drag: Drag | null = null;

  const onDown = (event: PointerEvent) => {
    // What moves sideways itself keeps its fingers from whatever surrounds it.
    const owner = (event.target as Element).closest('[data-snap-ignore="true"]') ?? element;
    if (event.pointerType !== 'touch' || !event.isPrimary || owner !== element || !listener.canStart())
      return;
    const { clientX: x, clientY: y, pointerId: pointer, timeStamp: time } = event;
    drag = { pointer, startX: x, startY: y, trail: [{ x, time }], hasStarted: false };
    window.addEventListener('pointermove', onMove);
    window.addEventListener('pointerup', onUp);
    window.addEventListener('pointercancel', onUp);
  };

  const onMove = ({ pointerId, clientX: x, clientY: y, timeStamp: now }: PointerEvent) => {
    if (pointerId !== drag?.pointer) return;
    const distance = x - drag.startX;
    if (!drag.hasStarted) {
      const height = Math.abs(y - drag.startY);
      if (Math.max(Math.abs(distance), height) < TOLERANCE) return;
      if (height > Math.abs(distance)) {
        forget();
        return;
      }
      drag.hasStarted = true;
      listener.onStart();
    }
    drag.trail = [...drag.trail.filter(({ time }) => now - time < TRAIL_MS), { x, time: now }];
    listener.onMove(distance);
  };

  const onUp = ({ type, pointerId, clientX: x, timeStamp: now }: PointerEvent) => {
    if (pointerId !== drag?.pointer) return;
    const { hasStarted, startX, trail } = drag;
    forget();
    if (!hasStarted) return;
    const speed = (x - trail[0].x) / Math.max(now - trail[0].time, 1);
    listener.onEnd(x - startX, type === 'pointerup' ? speed : undefined);
  };

  const forget = () => {
    drag = null;
    window.removeEventListener('pointermove', onMove);
    window.removeEventListener('pointerup', onUp);
    window.removeEventListener('pointercancel', onUp);
  };

  // The browser keeps the vertical gestures and leaves the horizontal ones to the listener.
  element.style.touchAction = 'pan-y pinch-zoom';
  element.addEventListener('pointerdown', onDown);
  return () => {
    forget();
    element.style.touchAction = '';
    element.removeEventListener('pointerdown', onDown);
  };
}
