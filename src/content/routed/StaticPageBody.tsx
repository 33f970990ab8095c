/*
 * Shows the content of a page in a frame that can be pulled to refresh, with a toggle for
 * translations where the page supports them. The search starts only after the text has reported
 * its first rendering, and works on the scrolling element that the frame hands up.
 */
import { useState } from 'react';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import { AppStore } from '../../core/store/AppStore';
import { installationCache } from '../../core/store/installationSlice';
import { i18n } from '../../core/texts/i18n';
import { PageContent } from '../../toolkit/frame/PageContent';
import { ContentTranslationToggle } from '../ContentTranslationToggle';
import { FullscreenPreviewWrapper } from '../FullscreenPreviewWrapper';
import { RichText } from '../richText/RichText';
import { PageSearch } from './PageSearch';
import './staticPage.css';

interface StaticPageBodyProps {
  page: Installation;
  refresh: () => Promise<void>;
}

/**
 * A page that comes back from the translation toggle goes into the store, not into state of this
 * component.
 */
const keepPage = (page: Installation) => void AppStore.dispatch(installationCache(page));

/** What the editors wrote on a content page. */
export function StaticPageBody({ page, refresh }: StaticPageBodyProps) {
  // State and not a ref, so that the arrival of the element renders again and reaches the search.
  const [scroller, setScroller] = useState<HTMLElement | null>(null);
  // Goes to true once and is not set back, so the search stays while the text renders anew.
  const [isRendered, setRendered] = useState(false);
  const content = i18n.getContent(page.contents)?.content;
  // The search parameter leaves the address before the refresh begins.
  const refreshAll = () => {
    navigationMgr.removeURLParameter('search');
    return refresh();
  };
  return (
    <>
      <PageContent trackRenderTime pluginId="page" setScrollerRef={setScroller} onPullToRefresh={refreshAll}>
        <FullscreenPreviewWrapper>
          <RichText content={content} onAfterRender={() => setRendered(true)} />
        </FullscreenPreviewWrapper>
        {ContentTranslationToggle.isSupported(page) && (
          <ContentTranslationToggle data={page} onRefresh={keepPage} />
        )}
      </PageContent>
      {isRendered && featureFlags.has(FeatureFlag.ON_PAGE_SEARCH) && <PageSearch root={scroller} />}
    </>
  );
}
