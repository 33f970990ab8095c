import { type RefObject, useLayoutEffect, useState } from 'react';
import { debounce } from '../../core/util/common';
import { getScrollOffset } from '../../toolkit/links/scrolling';

/** How far below the start of what scrolls the list begins. */
export function useScrollMargin(list: RefObject<HTMLElement | null>, scrollEl?: HTMLElement | null): number {
  const [margin, setMargin] = useState(0);
  useLayoutEffect(() => {
    const measure = () => {
      if (!list.current) return;
      const top = list.current.getBoundingClientRect().top - (scrollEl?.getBoundingClientRect().top ?? 0);
      setMargin(Math.round(top + getScrollOffset(scrollEl ?? window)));
    };
    measure();
    // On pages that hold more than the feed, what stands above it can change its height.
    const page = list.current?.closest('#content.scroller');
    const observer = new ResizeObserver(debounce(measure, 200));
    if (page) observer.observe(page);
    return () => observer.disconnect();
  }, [list, scrollEl]);
  return margin;
}
