/** Pixels that stay between a fly-out and the window's edge. */
const GAP = 5;
const LINE_HEIGHT = 18;

/** Shows a fly-out, moved sideways until it lies within the window. */
export function fitFlyoutToWindow(flyout: HTMLElement): void {
  const { style } = flyout;
  const { left, right } = flyout.getBoundingClientRect();
  if (left < 0) style.marginLeft = `${GAP - measureWithoutMargin(flyout).left}px`;
  if (right > window.innerWidth) {
    flyout.classList.add('mirrored');
    style.marginLeft = `${window.innerWidth - measureWithoutMargin(flyout).right - GAP}px`;
  }
  style.display = 'inherit';
  cutDescription(flyout.querySelector<HTMLElement>('.preview-desc-container'));
}

function measureWithoutMargin(flyout: HTMLElement): DOMRect {
  flyout.style.marginLeft = 'inherit';
  return flyout.getBoundingClientRect();
}

/** Cuts a description to the lines that its box has room for. */
function cutDescription(box: HTMLElement | null): void {
  const text = box?.querySelector('p');
  if (!box || !text) return;
  const lines = Math.floor(box.clientHeight / LINE_HEIGHT);
  text.style.webkitLineClamp = String(lines);
  text.style.maxHeight = `${lines * LINE_HEIGHT}px`;
}
