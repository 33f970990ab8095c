import { domUtil } from './domUtil';
import { storedMark } from './storedMark';

export interface SpinnerOptions {
  parent?: Node;
  /** Classes of the wrapper; "alone" marks a spinner that stands without a text. */
  cssClass?: string;
}

/** How a spinner is drawn, in pixels. */
export interface SpinnerDrawing {
  width?: number;
  radius?: number;
  length?: number;
  lines?: number;
  color?: string;
}

const rules = `
.loader-wrapper:where(:not([${storedMark}])){position:absolute;top:50%;left:50%;width:0;height:0;pointer-events:none}
.loader-wrapper svg{position:absolute;translate:-50% -50%;animation:spinner-turn 1s infinite}
.loader-wrapper line{stroke:currentColor;stroke-linecap:round}
@keyframes spinner-turn{to{rotate:1turn}}`;

let styleEl: HTMLStyleElement | undefined;

/**
 * A loading indicator of lines that light up in turn, in the middle of its parent. It turns as a whole, which browsers
 * do beside the work that the reader waits for.
 */
export class Spinner {
  readonly wrapper: HTMLElement;

  constructor(
    { parent, cssClass }: SpinnerOptions,
    private drawing: SpinnerDrawing = {},
  ) {
    Spinner.getStyleEl();
    const classes = ['loader-wrapper', cssClass].filter(Boolean).join(' ');
    this.wrapper = domUtil.createEl('div', classes, null, { 'aria-hidden': 'true' }, parent);
    this.show();
  }

  /** The style element with the rules of all spinners, placed in the document. */
  static getStyleEl(): HTMLStyleElement {
    styleEl ??= domUtil.createEl('style', null, rules);
    if (!styleEl.isConnected) document.head.append(styleEl);
    return styleEl;
  }

  show(): void {
    const { width = 2, radius = 7, length = 5, lines = 12, color = '' } = this.drawing;
    const size = 2 * (radius + length + width);
    const line = (_: unknown, index: number) =>
      `<line y1="${-radius}" y2="${-radius - length}" transform="rotate(${(360 / lines) * index})"` +
      ` opacity="${(0.2 + (0.8 * (index + 1)) / lines).toFixed(2)}"/>`;
    this.wrapper.innerHTML =
      `<svg width="${size}" height="${size}" viewBox="${-size / 2} ${-size / 2} ${size} ${size}"` +
      ` stroke-width="${width}" style="animation-timing-function:steps(${lines})">${Array.from({ length: lines }, line).join('')}</svg>`;
    this.wrapper.style.color = color;
  }

  hide(): void {
    this.wrapper.replaceChildren();
  }

  /** Shows it again, in that parent. */
  showOrAdd(parent: Node): void {
    if (this.wrapper.parentNode !== parent) parent.appendChild(this.wrapper);
    this.show();
  }
}
