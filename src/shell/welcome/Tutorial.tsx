import EmblaCarousel, { type EmblaCarouselType } from 'embla-carousel';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { zarn } from '../../core/registry/zarn';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { TutorialText } from './getTutorialParts';
import { TutorialPage } from './TutorialPage';

/** The slider of a tutorial with several pages, counted from 0. */
export type TutorialSlider = Pick<EmblaCarouselType, 'selectedScrollSnap' | 'scrollNext' | 'scrollPrev'>;

interface TutorialProps {
  parts: TutorialText[];
  /** Called when another page comes into view. */
  onChange: (position: number) => void;
  ref: Ref<TutorialSlider>;
}

/** The pages of the tutorial; of several the reader sees one after another, round and round. */
export function Tutorial({ parts, onChange, ref }: TutorialProps) {
  const translate = useTranslate();
  const viewport = useRef<HTMLDivElement>(null);
  const [slider, setSlider] = useState<EmblaCarouselType>();
  const [position, setPosition] = useState(0);
  const isSlider = parts.length > 1;
  useImperativeHandle(ref, () => slider as TutorialSlider, [slider]);
  useEffect(() => {
    if (!viewport.current || !isSlider) return;
    const made = EmblaCarousel(viewport.current, { loop: true });
    made.on('select', () => setPosition(made.selectedScrollSnap()));
    setSlider(made);
    // Heard in the whole window, because the focus may be on a button outside the slider.
    const onKeyDown = ({ key }: KeyboardEvent) => {
      // While the photo viewer is open, the keys turn its pictures.
      if (zarn.find('activeGallery')) return;
      if (key === 'ArrowRight') made.scrollNext();
      if (key === 'ArrowLeft') made.scrollPrev();
    };
    document.addEventListener('keydown', onKeyDown);
    return () => {
      document.removeEventListener('keydown', onKeyDown);
      made.destroy();
    };
  }, [isSlider]);
  useEffect(() => onChange(position), [onChange, position]);

  if (!isSlider) {
    return (
      <div className="tutorial-page">
        <TutorialPage part={parts[0]} isFirst />
      </div>
    );
  }
  return (
    <div className="tutorial-slider">
      <div ref={viewport} className="tutorial-viewport" onTouchMove={(event) => event.stopPropagation()}>
        <div className="tutorial-wrapper">
          {parts.map((part, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change their places.
            <div key={index} className="tutorial-page scrollable" inert={index !== position}>
              <TutorialPage part={part} isFirst={index === 0} />
            </div>
          ))}
        </div>
      </div>
      <div className="pagination">
        {parts.map((_, index) => (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: as above.
            key={index}
            type="button"
            aria-label={translate('welcome.page', index + 1, parts.length)}
            aria-current={index === position ? 'step' : undefined}
            onClick={() => slider?.scrollTo(index)}
          />
        ))}
      </div>
    </div>
  );
}
