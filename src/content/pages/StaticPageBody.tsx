import { type RefObject, useCallback, useContext, useEffect, useState } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { isReturning } from '../../core/navigation/readersPlace';
import type { Installation } from '../../core/records/installation';
import { i18n } from '../../core/texts/i18n';
import { PageContent } from '../../toolkit/frame/PageContent';
import { scrollToElementByHash } from '../../toolkit/links/pageScrolling';
import { PageContext } from '../../toolkit/pages/PageContext';
import { ContentTranslationToggle } from '../ContentTranslationToggle';
import { FullscreenPreviewWrapper } from '../FullscreenPreviewWrapper';
import type { LiveText } from '../richText/LiveText';
import { RichText } from '../richText/RichText';
import { PageSearch } from './PageSearch';
// Most pages hold widgets. What shows them is there before it is known, so that theirs is the only code to wait for.
import '../widgets/WidgetMgr';
import './staticPage.css';

interface StaticPageBodyProps {
  page: Installation;
  /** The page's text, whose widgets load their own content. */
  text: RefObject<Pick<LiveText, 'refreshWidgets'> | null>;
  /** Loads the page again, and what its widgets show. */
  refresh: () => Promise<unknown>;
  /** Receives the page in another language. */
  onTranslate: (page: Installation) => void;
  /** Only pages that show news can be pulled down to load them again. */
  refreshesNewsOnly?: boolean;
  /** Query and anchor of the address: what the reader searched for before, and the place that the page scrolls to. */
  search?: string;
  hash?: string;
}

/** What the editors wrote on a content page. */
export function StaticPageBody({ page, text, refresh, search, hash, ...props }: StaticPageBodyProps) {
  const around = useContext(PageContext);
  const [frame, setFrame] = useState<HTMLElement | null>(null);
  /** How often the text has been made: once, and again after a translation. */
  const [renderings, setRenderings] = useState(0);
  const isRendered = renderings > 0;
  const [hasNews, setHasNews] = useState(false);
  const [isBack] = useState(() => isReturning());
  useEffect(() => {
    if (!hash || !isRendered || isBack) return;
    // By then most pictures have taken their room.
    const timer = setTimeout(() => scrollToElementByHash(hash), 350);
    return () => clearTimeout(timer);
  }, [hash, isRendered, isBack]);
  const onAfterRender = useCallback(() => {
    setRenderings((count) => count + 1);
    setHasNews(Boolean(frame?.querySelector('.dynamic-widget-with-ptr')));
  }, [frame]);
  const refreshAll = () => {
    navigationMgr.removeURLParameter('search');
    return refresh();
  };
  const canPull = hasNews || !props.refreshesNewsOnly;
  return (
    <>
      <PageContent
        trackRenderTime
        pluginId="page"
        setScrollerRef={setFrame}
        onPullToRefresh={canPull ? refreshAll : undefined}
      >
        <FullscreenPreviewWrapper>
          <RichText
            ref={text}
            content={i18n.getContent(page.contents)?.content}
            onAfterRender={onAfterRender}
          />
        </FullscreenPreviewWrapper>
        {ContentTranslationToggle.isSupported(page) && (
          <ContentTranslationToggle data={page} onRefresh={props.onTranslate} />
        )}
      </PageContent>
      {isRendered && featureFlags.has('on_page_search') && (
        <PageContext value={{ ...around, locationSearch: search ?? around.locationSearch }}>
          <PageSearch root={frame} textVersion={renderings} />
        </PageContext>
      )}
    </>
  );
}
