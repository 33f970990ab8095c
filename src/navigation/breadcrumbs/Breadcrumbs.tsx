/*
 * Renders a trail of links and decides by measuring whether it fits on its line. The effect
 * compares the widths of the crumbs with that of the line, and a trail that is too long is
 * collapsed until the button with the dots opens it. After that a second button scrolls between
 * the two ends. A plain click on a crumb goes to the owner's handler, while one that opens
 * elsewhere is left to the browser.
 */
import { type ComponentProps, type MouseEvent, useLayoutEffect, useRef, useState } from 'react';
import { sanitizeFlat, sanitizeURL } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import './breadcrumbs.css';

export interface Crumb {
  /** May hold markup, which is not shown. */
  title: string;
  /**
   * Also serves as the React key, so it should differ between the crumbs of one trail.
   */
  link: string;
}

interface BreadcrumbsProps extends ComponentProps<'div'> {
  /** The way to something, the outermost folder first. */
  breadcrumbs: Crumb[];
  /** Returns what a click on the crumb does, in place of opening its link. */
  clickHandler: (crumb: Crumb) => (event: MouseEvent) => void;
}

/**
 * The way to a page on one line. One that is too long shows its ends until people ask for the rest, which they then
 * scroll sideways.
 */
export function Breadcrumbs({ breadcrumbs, clickHandler, color, style, ...attributes }: BreadcrumbsProps) {
  const translate = useTranslate();
  const line = useRef<HTMLDivElement>(null);
  const [isLong, setIsLong] = useState(false);
  // Nothing sets this back, so a trail once opened stays open for as long as the component is
  // mounted, even when the crumbs change.
  const [isOpen, setIsOpen] = useState(false);
  const [showsEnd, setShowsEnd] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another trail has another width.
  useLayoutEffect(() => {
    const element = line.current;
    if (!element) return;
    const measure = () => {
      // Adds up the crumbs alone, so the button with the dots doesn't count. Crumbs of 200, 150
      // and 180 make 530, which is too long for a line of 400.
      const widths = [...element.querySelectorAll('.breadcrumb-item')].map(({ scrollWidth }) => scrollWidth);
      setIsLong(widths.reduce((sum, width) => sum + width, 0) > element.clientWidth);
    };
    // Measured before the browser paints, so a long trail doesn't flash at full length first.
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [breadcrumbs]);

  const open = (event: MouseEvent) => {
    // Keeps the click from handlers of elements around the trail.
    event.stopPropagation();
    setIsOpen(true);
  };
  const turn = (event: MouseEvent) => {
    event.stopPropagation();
    // The full scroll width is more than the line can scroll by; the browser stops at the end.
    line.current?.scrollTo({ left: showsEnd ? 0 : line.current.scrollWidth, behavior: 'smooth' });
    setShowsEnd(!showsEnd);
  };

  // A title that has no text left without its markup drops its crumb. With no crumbs at all,
  // `first` is undefined and the line stays empty.
  const [first, ...others] = breadcrumbs
    .filter(({ title }) => sanitizeFlat(title))
    .map((crumb) => <BreadcrumbItem key={crumb.link} data={crumb} clickHandler={clickHandler} />);
  const isCollapsed = isLong && !isOpen;
  // The caller's attributes are spread first, so the class set here replaces theirs, whereas a
  // color in their `style` wins over the `color` prop.
  return (
    <div
      {...attributes}
      className={isCollapsed ? 'breadcrumbs collapsed' : 'breadcrumbs'}
      style={{ color, ...style }}
    >
      <div ref={line} className="breadcrumb-scroll-container">
        {first}
        {isCollapsed && others.length > 1 && (
          <button
            type="button"
            aria-label={translate('breadcrumbs.open')}
            disabled={vel.mobile}
            onClick={open}
          >
            ...
          </button>
        )}
        {others}
      </div>
      {isLong && isOpen && (
        <button
          type="button"
          aria-pressed={showsEnd}
          aria-label={translate('breadcrumbs.end')}
          onClick={turn}
        >
          ⇥
        </button>
      )}
    </div>
  );
}

function BreadcrumbItem({ data, clickHandler }: { data: Crumb } & Pick<BreadcrumbsProps, 'clickHandler'>) {
  const follow = (event: MouseEvent) => {
    if (opensElsewhere(event)) return;
    event.preventDefault();
    // The owner's handler is made at the moment of the click and gets the same event, whose
    // default is already prevented.
    clickHandler(data)(event);
  };
  return (
    <span className="breadcrumb-item">
      <a href={parseInternalLink(null, data.link) ?? sanitizeURL(data.link)} onClick={follow}>
        {sanitizeFlat(data.title)}
      </a>
    </span>
  );
}
