import { domUtil } from '../../core/dom/domUtil';
import { getLanguageKey } from '../../core/texts/languages';

/** The classes that draw the flag of a locale. */
export function getFlagElementClasses(locale: string): string {
  return `lang lang-${getLanguageKey(locale)}`;
}

/** The flag of a locale. */
export function getFlagElement(locale?: string | null): HTMLElement | undefined {
  return locale ? domUtil.createEl('span', getFlagElementClasses(locale)) : undefined;
}

/** Copies the rules of a style element into another, which may stand in a frame. */
export function copyCSSRules(source: HTMLStyleElement, target: HTMLStyleElement): void {
  target.textContent = [...(source.sheet?.cssRules ?? [])].map((rule) => rule.cssText).join('\n');
}

/** Keeps swipes on the tables in a container from moving the page or the drawer around it. */
export function preventSnapSwipeOnTable(container: HTMLElement): void {
  for (const type of ['touchstart', 'touchmove']) {
    container.addEventListener(
      type,
      (event) => {
        if ((event.target as Element).closest('table')) event.stopPropagation();
      },
      { passive: true },
    );
  }
}

/** The window's turn in degrees: 0 upright, 90 lying. */
export function getScreenOrientation(): number {
  const angle = window.screen.orientation?.angle ?? (window as { orientation?: number }).orientation;
  return angle ?? (window.innerHeight > window.innerWidth ? 0 : 90);
}

/** Whether a text can be the name of a content block's element: small letters, digits, ":", "_" and "-". */
export function validateTag(text: string): boolean {
  return /^[\da-z:_-]*$/.test(text);
}
