import { type FocusEvent, useEffect, useRef } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { useComponentVisible } from '../../toolkit/ui/useComponentVisible';

/**
 * A list that opens below its button in the header. It closes when people turn to something else, by mouse or by
 * keyboard, so no two are open; Escape leads back to the button.
 */
export function useHeaderPanel<Button extends HTMLElement>(
  options?: Parameters<typeof useComponentVisible>[0],
  /** Whether what the list holds has come. */
  isLoaded = true,
) {
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<
    HTMLDivElement,
    Button
  >(options);
  const holder = useRef<HTMLDivElement>(null);
  const close = () => setIsComponentVisible(false);

  useEffect(() => {
    if (!isComponentVisible || !isLoaded || !a11yUtil.accessibilityModeEnabled) return;
    const focusFirst = () =>
      holder.current?.querySelector<HTMLElement>('.menu-list a')?.focus({ preventScroll: true });
    // Long lists measure themselves before they draw their entries.
    const timer = setTimeout(focusFirst);
    return () => clearTimeout(timer);
  }, [isComponentVisible, isLoaded]);

  return {
    button: anchor,
    panel: ref,
    isOpen: isComponentVisible,
    open: () => setIsComponentVisible(true),
    close,
    toggle: () => {
      guardNewScreen();
      setIsComponentVisible(!isComponentVisible);
    },
    /** For the element around both. */
    holder: {
      ref: holder,
      onBlur: ({ relatedTarget, currentTarget }: FocusEvent) => {
        if (relatedTarget && !currentTarget.contains(relatedTarget)) close();
      },
    },
  };
}
