/*
 * Lays out the frame, slides, position text and arrows, and leaves the movement to the swiper
 * hook. That hook finds the slides and the dots in the frame by their class names, so these must
 * match on both sides. It gives back the index of the current slide, which makes the others inert
 * and feeds the position text. Pointer and focus events on the container stop the slides; only the
 * pointer's leaving may start them again.
 */
import { useRef } from 'react';
import { PostDisplayOptionsContext } from '../../content/posts/PostDisplayOptionsContext';
import type { Post } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../../toolkit/buttons/Button';
import { ButtonFlavor } from '../../toolkit/buttons/ButtonStyled';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { NewsSlide } from './NewsSlide';
import { NewsSliderLayout, type SliderLook } from './sliderLook';
import { useSwiper } from './useSwiper';
import './newsSlider.css';

/** What the slides show of a post only if it is asked for. */
const nothingExtra = {
  showChannelNames: false,
  showKicker: false,
  showTeaser: false,
  showSocialActions: false,
  renderStaticForSingleEntry: false,
};

/** Posts of which one is shown at a time; fingers, arrow keys and buttons bring the others. */
export function SlideShow({ posts, ...look }: SliderLook & { posts: Post[] }) {
  const translate = useTranslate();
  const { layout = NewsSliderLayout.GRADIENT, showDots, showArrows } = look;
  // Both conditions are needed: a single post without the option still gets dots and arrows if
  // they are asked for, and two posts with it move as usual.
  const isStatic = Boolean(look.renderStaticForSingleEntry) && posts.length === 1;
  const frame = useRef<HTMLDivElement>(null);
  // The frame is still null during the first rendering; the hook reads it in an effect, when the
  // slides are in the page.
  const slider = useSwiper(frame, look, isStatic);
  // Counts from 0, hence the + 1 in the position text: current 2 of 5 posts reads as 3. The text
  // is announced just while the slides don't move by themselves, or it would interrupt readers at
  // every change.
  const { registerVideo, onVideoStartPlaying, current } = slider;
  // The order matters: what the look sets replaces the defaults, and the slider's own video
  // callbacks come last so that nothing in the look can replace them.
  const options = { ...nothingExtra, ...look, registerVideo, onVideoStartPlaying };
  const say = (key: string) => translate(`startpage.widget.NewsStage.${key}`);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset belongs to a form.
    <div
      className={`news-slider-container news-slider-layout-${layout}`}
      role="group"
      aria-roledescription={say('carousel')}
      aria-atomic="false"
      data-snap-ignore="true"
      onPointerEnter={slider.pause}
      onPointerLeave={slider.goOn}
      onFocus={slider.hold}
    >
      <div ref={frame} className="news-slider">
        <div className="swiper-wrapper">
          {posts.map((post, index) => (
            // biome-ignore lint/a11y/useSemanticElements: a fieldset belongs to a form.
            <div
              key={post.id}
              className="news-slider-slide"
              role="group"
              aria-roledescription={say('slide')}
              inert={index !== current}
            >
              <PostDisplayOptionsContext value={options}>
                <NewsSlide data={post} />
              </PostDisplayOptionsContext>
            </div>
          ))}
        </div>
        {showDots && !isStatic && <div className="news-slider-pagination" />}
      </div>
      <p className="news-slider-position" aria-live={slider.isPlaying ? 'off' : 'polite'}>
        {`${current + 1} ${say('of')} ${posts.length}`}
      </p>
      {showArrows && !isStatic && (
        <div className="news-slider-arrows">
          <Button
            className="news-slider-navbutton-prev"
            flavor={ButtonFlavor.NEUTRAL}
            flavorLight
            char={IconGlyph.leftArrow}
            label={say('prev')}
            onClick={slider.showPrevious}
          />
          <Button
            className="news-slider-navbutton-next"
            flavor={ButtonFlavor.NEUTRAL}
            flavorLight
            char={IconGlyph.rightArrow}
            label={say('next')}
            onClick={slider.showNext}
          />
        </div>
      )}
    </div>
  );
}
