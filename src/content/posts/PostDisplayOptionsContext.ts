import { createContext } from 'react';

/** A video that its surroundings can stop. */
export interface PostVideoHandle {
  resetVideo(): void;
}

/** Which parts of a post its surroundings want to see. */
export interface PostDisplayOptions {
  showChannelNames: boolean;
  showKicker: boolean;
  showTeaser: boolean;
  showSocialActions: boolean;
  /** A slider with one post doesn't slide. */
  renderStaticForSingleEntry: boolean;
  /** Receives the post's video; the function that it returns signs the video off. */
  registerVideo?: (video: PostVideoHandle | null) => (() => void) | undefined;
  onVideoStartPlaying?: () => void;
}

export const defaultPostDisplayOptions: PostDisplayOptions = {
  showChannelNames: false,
  showKicker: true,
  showTeaser: false,
  showSocialActions: false,
  renderStaticForSingleEntry: true,
};

/** The options of the slider around a post. */
export const PostDisplayOptionsContext = createContext(defaultPostDisplayOptions);
