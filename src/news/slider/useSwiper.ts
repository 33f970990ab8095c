import { type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { Swiper } from 'swiper';
import { Autoplay, EffectCoverflow, EffectFade, Keyboard, Pagination } from 'swiper/modules';
import type { PostVideoHandle } from '../../content/posts/PostDisplayOptionsContext';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { vel } from '../../core/root/vel';
import type { SliderLook } from './sliderLook';

/** So long a slide stays unless the slider is told otherwise, in milliseconds. */
const USUAL_SPEED = 5000;

const modules = [Autoplay, EffectCoverflow, EffectFade, Keyboard, Pagination];

const wantsRest = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Moves the slides in the frame, and tells which one is shown. */
export function useSwiper(frame: RefObject<HTMLElement | null>, look: SliderLook, isStatic: boolean) {
  const { effect, speed, loop = true } = look;
  const plays = look.autoplay !== false && !isStatic && !wantsRest();
  const [current, setCurrent] = useState(0);
  const [isPlaying, setPlaying] = useState(plays);
  const swiper = useRef<Swiper>(null);
  const videos = useRef(new Set<PostVideoHandle>());
  /** Readers who watch a video, or have come in by keyboard, go on themselves. */
  const held = useRef({ byVideo: false, byFocus: false });

  useEffect(() => {
    const element = frame.current as HTMLElement;
    const count = element.querySelectorAll('.news-slider-slide').length;
    const made = new Swiper(element, {
      modules,
      slideClass: 'news-slider-slide',
      allowTouchMove: !isStatic,
      autoplay: plays && { delay: speed || USUAL_SPEED, disableOnInteraction: false },
      loop: loop && count > 1,
      // Who presses a key twice wants to go on twice.
      loopPreventsSliding: false,
      speed: 300,
      effect,
      fadeEffect: { crossFade: true },
      // Two slides can't be in the middle and follow each other in a circle.
      centeredSlides: count > 2,
      watchOverflow: true,
      // Page Up and Page Down scroll the page.
      keyboard: { enabled: !isStatic, pageUpDown: false },
      // It would begin anew with each change of height, such as that of a video that starts.
      resizeObserver: false,
      threshold: vel.touch ? 15 : 5,
      pagination: { el: element.querySelector<HTMLElement>('.news-slider-pagination'), dynamicBullets: true },
    });
    swiper.current = made;
    let shown = 0;
    const settle = () => {
      if (made.realIndex === shown) return;
      shown = made.realIndex;
      setCurrent(shown);
      if (held.current.byVideo) for (const video of videos.current) video.resetVideo();
      held.current.byVideo = false;
    };
    // A finger may still bring the slide back.
    made.on('realIndexChange', () => element.classList.contains(a11yUtil.touchMovingClass) || settle());
    made.on('sliderMove', () => element.classList.add(a11yUtil.touchMovingClass));
    made.on('touchEnd', () => {
      // After the click that ends the movement, which is to open nothing.
      setTimeout(() => {
        element.classList.remove(a11yUtil.touchMovingClass);
        settle();
      });
    });
    made.on('autoplayStart', () => setPlaying(true));
    made.on('autoplayStop', () => setPlaying(false));
    const resizing = new ResizeObserver(() => made.width === element.clientWidth || made.update());
    resizing.observe(element);
    return () => {
      resizing.disconnect();
      made.destroy();
    };
  }, [frame, isStatic, plays, speed, loop, effect]);

  const controls = useMemo(() => {
    const pause = () => swiper.current?.autoplay.stop();
    return {
      pause,
      hold() {
        held.current.byFocus = true;
        pause();
      },
      goOn() {
        const { byVideo, byFocus } = held.current;
        if (plays && !byVideo && !byFocus) swiper.current?.autoplay.start();
      },
      onVideoStartPlaying() {
        held.current.byVideo = true;
        pause();
      },
      registerVideo(video: PostVideoHandle | null) {
        if (!video) return;
        videos.current.add(video);
        return () => void videos.current.delete(video);
      },
      showPrevious: () => void swiper.current?.slidePrev(),
      showNext: () => void swiper.current?.slideNext(),
    };
  }, [plays]);
  return { ...controls, current, isPlaying };
}
