import type { PostDisplayOptions } from '../../content/posts/PostDisplayOptionsContext';

export const NewsSliderLayout = { GRADIENT: 'gradient', OVERLAY: 'overlay' } as const;
export const NewsSliderEffect = { FADE: 'fade', SLIDE: 'slide', COVERFLOW: 'coverflow' } as const;

type ShownParts = Pick<
  PostDisplayOptions,
  'showChannelNames' | 'showKicker' | 'showTeaser' | 'showSocialActions' | 'renderStaticForSingleEntry'
>;

/** How a slider looks and moves. */
export interface SliderLook extends Partial<ShownParts> {
  layout?: string;
  effect?: string;
  /** The slides go on by themselves, each after so many milliseconds. */
  autoplay?: boolean;
  speed?: number;
  /** The first slide follows the last one. */
  loop?: boolean;
  showDots?: boolean;
  showArrows?: boolean;
}
