/*
 * Tells readers that the page holds the term they searched for and leads them through its places.
 * The overlay only counts matches and shows nothing when there are none; the bar then offers to
 * mark them. Once asked, useMarks puts marks into the page and keeps a position among them, and
 * each change of the current mark selects it, opens the panels around it and scrolls there. The
 * marks lie outside what React draws here, so unmounting has to take them back.
 */
import { type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { vel } from '../../../core/root/vel';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { Button } from '../../../toolkit/buttons/Button';
import { Icon } from '../../../toolkit/icons/Icon';
import { IconButton } from '../../../toolkit/icons/IconButton';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { scrollToElement } from '../../../toolkit/links/pageScrolling';
import { expandAccordionPath } from '../../blocks/accordion/expandAccordionPath';
import { countMatches, markMatches } from './markMatches';
import './onPageSearch.css';

export const onPageSearchMatchClass = 'on-page-search-match';
export const onPageSearchPageClass = 'with-on-page-search';
/** Parts of a page that show other pages. */
export const onPageSearchIgnoreSelector = 'news-slider-block, .news-stage-widget, .navigation-widget';

/** Panels that hold the next place need this long to open. */
const OPENING_MS = 200;

interface OnPageSearchOverlayProps {
  searchTerm?: string;
  /** The element whose text is searched. */
  pageRootRef: RefObject<HTMLElement | null>;
}

/** Says that the page holds what the reader has searched for, and leads from one place to the next. */
export function OnPageSearchOverlay({ searchTerm = '', pageRootRef }: OnPageSearchOverlayProps) {
  const root = pageRootRef.current;
  // Text that changes within the same root isn't noticed here. PageSearch mounts the overlay anew
  // under another key when its text version changes.
  const count = useMemo(
    () => countMatches(root, searchTerm, { ignoreSelector: onPageSearchIgnoreSelector }),
    [root, searchTerm],
  );
  useEffect(() => {
    const page = root?.closest('.page');
    page?.classList.toggle(onPageSearchPageClass, count > 0);
    return () => page?.classList.remove(onPageSearchPageClass);
  }, [root, count]);
  if (!root || !count) return null;
  // Another term mounts a new bar, so the old marks are removed and the position starts again at
  // 0.
  return <SearchBar key={searchTerm} searchTerm={searchTerm} root={root} />;
}

/** Marks the term on request; one of its places is the current one. */
function useMarks(root: HTMLElement, term: string) {
  const [marks, setMarks] = useState<HTMLElement[]>();
  const [position, setPosition] = useState(0);
  // Undefined until the marks are shown, and also when none were made; the effect below then does
  // nothing.
  const current = marks?.[position];
  const previous = useRef<HTMLElement>(undefined);
  const unmark = useRef(() => {});
  // The ref is read on unmounting, not now, so the latest unmark runs and not the empty one from
  // the start.
  useEffect(() => () => unmark.current(), []);
  useEffect(() => {
    if (!current) return;
    previous.current?.classList.remove('selected');
    current.classList.add('selected');
    // This needs the mark left behind as well as the new one, so previous may only be overwritten
    // afterwards.
    expandAccordionPath(current, previous.current);
    previous.current = current;
    const middle = document.documentElement.clientHeight / 2;
    const scrolling = setTimeout(() => scrollToElement(current, middle), OPENING_MS);
    // Stepping on before the panels have opened cancels the waiting scroll, so quick taps don't
    // scroll to each place passed.
    return () => clearTimeout(scrolling);
  }, [current]);

  const show = () => {
    const markClassName = onPageSearchMatchClass;
    const marked = markMatches(root, term, { markClassName, ignoreSelector: onPageSearchIgnoreSelector });
    unmark.current = marked.unmark;
    setMarks(marked.marks);
  };
  const step = (by: 1 | -1) => {
    const total = marks?.length ?? 0;
    // Adding the total keeps the remainder from going negative: of 5 marks, a step back from 0
    // gives (0 - 1 + 5) % 5 = 4, and a step on from 4 gives 0. Without marks the remainder would
    // be NaN, hence the check.
    if (total) setPosition((position + by + total) % total);
  };
  return { marks, position, show, step };
}

function Summary({ term }: { term: string }) {
  // The translation is split around its placeholder so that the term can stand in bold between the
  // halves. A text without '{0}' leaves the second half undefined, which draws nothing.
  const [before, after] = useTranslate()('search.page.results-summary.desktop').split('{0}');
  return (
    <>
      {before}
      <b>{term}</b>
      {after}
    </>
  );
}

function SearchBar({ searchTerm, root }: { searchTerm: string; root: HTMLElement }) {
  const translate = useTranslate();
  // Undefined marks mean that nobody has asked for them yet, and the bar shows its offer. An empty
  // list still counts as asked and reads '0/0'.
  const { marks, position, show, step } = useMarks(root, searchTerm);
  const button = (char: string, name: string, onClick: () => void) => (
    <IconButton char={char} label={translate(`search.page.button.${name}`)} onClick={onClick} />
  );
  return (
    <section className="on-page-search" aria-label={translate('search.page.overlay.label')}>
      {marks ? (
        <>
          <p>
            {vel.mobile ? <Icon char={IconGlyph.search} /> : translate('search.page.search-for')}{' '}
            <b>{searchTerm}</b>
          </p>
          <output>{`${marks.length ? position + 1 : 0}/${marks.length}`}</output>
          {button(IconGlyph.upArrow, 'prev', () => step(-1))}
          {button(IconGlyph.down, 'next', () => step(1))}
        </>
      ) : (
        <>
          {vel.mobile ? (
            <p>
              <small>{translate('search.page.results-summary.mobile')}</small>
              <b>{searchTerm}</b>
            </p>
          ) : (
            <p>
              <Summary term={searchTerm} />
            </p>
          )}
          <Button
            char={vel.mobile ? IconGlyph.search : undefined}
            text={vel.mobile ? undefined : translate('search.page.button.show-results')}
            label={translate('search.page.button.show-results')}
            onClick={show}
          />
        </>
      )}
      {button(IconGlyph.cancel, 'close', () => navigationMgr.removeURLParameter('search'))}
    </section>
  );
}
