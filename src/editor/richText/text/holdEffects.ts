import { heldFrames, siteSandbox } from '../../../core/dom/adaptForReaders';

/** What could harm its author while a text is edited, and the attribute that keeps it from that. */
const held: [selector: string, attribute: string, value: string][] = [
  // A sheet could hide the text.
  ['style', 'media', 'not all'],
  // A click in a frame could lead away from all that isn't saved.
  [heldFrames, 'sandbox', siteSandbox],
];

const keep = (attribute: string) => `data-held-${attribute}`;

/** Keeps style sheets and frames in their place until `releaseEffects` gives them their stored form back. */
export function holdEffects(text: ParentNode): void {
  for (const [selector, attribute, value] of held) {
    for (const element of text.querySelectorAll(selector)) {
      const stored = element.getAttribute(attribute);
      if (stored !== null) element.setAttribute(keep(attribute), stored);
      element.setAttribute(attribute, value);
    }
  }
}

export function releaseEffects(text: ParentNode): void {
  for (const [selector, attribute, value] of held) {
    for (const element of text.querySelectorAll(selector)) {
      const stored = element.getAttribute(keep(attribute));
      element.removeAttribute(keep(attribute));
      if (stored !== null) element.setAttribute(attribute, stored);
      else if (element.getAttribute(attribute) === value) element.removeAttribute(attribute);
    }
  }
}
