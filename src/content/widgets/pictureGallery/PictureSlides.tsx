/*
 * Embla moves the slides and React renders everything around them. A select event from the
 * carousel writes the chosen index to the state, and the title, the counter and the inert slides
 * follow from it. Buttons, arrow keys and the timer all act on the same carousel instance, which
 * exists only once the first effect has run for more than one picture.
 */
import EmblaCarousel, { type EmblaCarouselType } from 'embla-carousel';
import { useEffect, useRef, useState } from 'react';
import { mediaUtil } from '../../../core/dom/mediaUtil';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { IconButton } from '../../../toolkit/icons/IconButton';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { getMaxImagePreviewDimensions } from '../../../toolkit/images/articleImageSize';
import type { GalleryPicture } from '../../richText/galleryPictures';
import './pictureSlides.css';

/**
 * Milliseconds between ticks. A move by hand doesn't restart the interval, so the next automatic
 * one can follow it sooner.
 */
const AUTOPLAY_MS = 5000;

interface PictureSlidesProps {
  pictures: GalleryPicture[];
  autoplay: boolean;
}

/** One picture at a time, with its title; the next one comes with a finger, a button or an arrow key. */
export function PictureSlides({ pictures, autoplay }: PictureSlidesProps) {
  const translate = useTranslate();
  const viewport = useRef<HTMLDivElement>(null);
  // Kept as state, not as a ref: setting it renders again, which lets the autoplay effect start
  // with the finished carousel.
  const [slider, setSlider] = useState<EmblaCarouselType>();
  // Counts from 0 and is set by the carousel's select event alone; the bar shows it plus 1, so 2
  // of three pictures reads as the third.
  const [position, setPosition] = useState(0);
  // Focus within the group, since React's focus events bubble. It only decides about aria-live;
  // the timer asks the page itself.
  const [isHeld, setIsHeld] = useState(false);
  const hasSeveral = pictures.length > 1;
  useEffect(() => {
    // A single picture gets no carousel: the slider stays undefined, so the optional calls below
    // do nothing.
    if (!viewport.current || !hasSeveral) return;
    // Embla takes the first child of the viewport as the container of its slides, so the wrapper
    // div has to stay there.
    const made = EmblaCarousel(viewport.current, { loop: true });
    made.on('select', () => setPosition(made.selectedScrollSnap()));
    setSlider(made);
    return () => made.destroy();
  }, [hasSeveral]);
  useEffect(() => {
    // The first run ends here because the carousel isn't in the state yet; setting it runs the
    // effect again.
    if (!autoplay || !slider || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    // A tick during hover or focus is dropped, not made up for. The root node is the viewport, so
    // its parent is the whole group, buttons included.
    const timer = setInterval(() => {
      // Whoever looks at a picture more closely keeps it.
      if (!slider.rootNode().parentElement?.matches(':hover, :focus-within')) slider.scrollNext();
    }, AUTOPLAY_MS);
    return () => clearInterval(timer);
  }, [autoplay, slider]);

  const size = getMaxImagePreviewDimensions();
  // An empty list has no picture at position 0; the empty object then leaves the title undefined.
  const { title } = pictures[position] ?? {};
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset belongs to a form.
    <div
      className="picture-slides"
      role="group"
      aria-roledescription={translate('gallery.slideshow')}
      data-snap-ignore="true"
      onFocus={() => setIsHeld(true)}
      onBlur={() => setIsHeld(false)}
      onKeyDown={({ key }) => {
        if (key === 'ArrowRight') slider?.scrollNext();
        if (key === 'ArrowLeft') slider?.scrollPrev();
      }}
    >
      <div ref={viewport} className="picture-slides-viewport">
        <div className="swiper-wrapper">
          {pictures.map(({ url, alt, title, width, height }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the pictures never change their places.
            <div key={index} className="swiper-slide" inert={index !== position}>
              <figure
                title={title || undefined}
                data-preview-src={url}
                data-preview-width={width}
                data-preview-height={height}
              >
                <img
                  className="no-fullscreen-preview"
                  src={mediaUtil.resizeImage(url, { ...size, cMode: 'limit', adjustToRetina: true })}
                  alt={alt || title || translate('media.image')}
                  loading={index === 0 ? 'eager' : 'lazy'}
                  draggable={false}
                />
              </figure>
            </div>
          ))}
        </div>
      </div>
      {hasSeveral && (
        <div className="picture-slides-bar">
          <IconButton
            char={IconGlyph.back}
            label={translate('gallery.previous')}
            onClick={() => slider?.scrollPrev()}
          />
          {/* Pictures that change by themselves would interrupt whoever listens to the page. */}
          <p aria-live={autoplay && !isHeld ? 'off' : 'polite'}>
            {title && <span>{title}</span>}
            <small>{translate('gallery.position', position + 1, pictures.length)}</small>
          </p>
          <IconButton
            char={IconGlyph.next}
            label={translate('gallery.next')}
            onClick={() => slider?.scrollNext()}
          />
        </div>
      )}
    </div>
  );
}
