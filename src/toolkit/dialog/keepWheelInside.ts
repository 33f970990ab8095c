import { getTopDialog } from '../../core/navigation/layers';

const freelyScrolling = '.innerScroll, .modal-dialog-overlay';
/** At their end, the wheel doesn't go on with what is around them. */
const keeping = '.autocomplete-list, textarea, .scrollable';

const scrolls = (box: Element) =>
  box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY);

const hasEnded = ({ scrollTop, clientHeight, scrollHeight }: Element, deltaY: number) =>
  (deltaY < 0 && scrollTop <= 0) || (deltaY > 0 && scrollTop + clientHeight >= scrollHeight);

/** Blocks wheel turns that would scroll the page behind the topmost dialog. */
export function keepWheelInside(event: WheelEvent): void {
  const dialog = getTopDialog()?.widget;
  if (!dialog) return;
  const { target, deltaY } = event;
  for (let box = target instanceof Element ? target : null; box; box = box.parentElement) {
    if (box.matches(freelyScrolling)) return;
    if (scrolls(box) && !hasEnded(box, deltaY)) return;
    if (box === dialog || (scrolls(box) && box.matches(keeping))) break;
  }
  event.preventDefault();
}
