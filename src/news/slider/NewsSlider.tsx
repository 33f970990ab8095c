import { useEffect, useState } from 'react';
import type { ApiError } from '../../core/errors/ApiError';
import { isAborted } from '../../core/errors/ApiError';
import type { Post } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Loader } from '../../toolkit/loader/Loader';
import { loadSlides, type SlideSource } from './loadSlides';
import { SlideShow } from './SlideShow';
import type { SliderLook } from './sliderLook';

export { NewsSliderSourceType } from './loadSlides';
export { NewsSliderEffect, NewsSliderLayout } from './sliderLook';

interface NewsSliderProps extends SlideSource, SliderLook {
  /** Shows nothing while there are no posts. */
  hideIfEmpty?: boolean;
  /** What is said in place of the usual texts. */
  blankslateText?: string;
  errorText?: string;
  /** Another number loads the posts again. */
  updated?: number;
  /** The element around the slider, which finds the widget to hide with it. */
  block?: Element;
}

interface Slides {
  posts: Post[];
  isLoading?: boolean;
  hasFailed?: boolean;
}

/** The posts of a source; those from before stay until the new ones are there. */
function useSlides(source: SlideSource, updated?: number): Slides {
  const [slides, setSlides] = useState<Slides>({ posts: [], isLoading: true });
  const { sourceType, sourceID, feedType, limit, offset } = source;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another number loads the same source again.
  useEffect(() => {
    const request = new AbortController();
    loadSlides({ sourceType, sourceID, feedType, limit, offset }, request.signal).then(
      (posts) => request.signal.aborted || setSlides({ posts }),
      (error: ApiError) => isAborted(error) || setSlides(({ posts }) => ({ posts, hasFailed: true })),
    );
    return () => request.abort();
  }, [sourceType, sourceID, feedType, limit, offset, updated]);
  return slides;
}

/** The newest posts of a channel or a news page, one at a time, with large pictures. */
export function NewsSlider(props: NewsSliderProps) {
  const { hideIfEmpty = false, blankslateText, errorText, updated, block } = props;
  const translate = useTranslate();
  const { posts, isLoading, hasFailed } = useSlides(props, updated);
  const isEmpty = posts.length === 0;
  useEffect(() => {
    const widget = block?.closest('.content-widget-wrapper.news-stage-wrapper');
    if (!isLoading) widget?.classList.toggle('hide-widget', isEmpty && hideIfEmpty);
  }, [block, isLoading, isEmpty, hideIfEmpty]);

  if (isEmpty && hideIfEmpty) return null;
  if (isLoading) return <Loader asRelative />;
  if (!isEmpty) return <SlideShow key={posts.map(({ id }) => id).join()} posts={posts} {...props} />;
  const text = hasFailed
    ? errorText || translate('startpage.widget.NewsStage.load-error')
    : blankslateText || translate('startpage.widget.NewsStage.posts-error');
  return <p className="news-slider-note">{text}</p>;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    NewsSlider: typeof NewsSlider;
  }
}
