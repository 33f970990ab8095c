import type { VideoRecord } from '../../core/records/post';

/** A part of the video dialog in which a video is made. */
export interface VideoStep {
  getVideo(): VideoRecord;
  /** Ends its uploads. */
  dispose(): void;
}

/** Tells the dialog that the video has changed, and whether there is one. */
export type OnVideoChange = (hasVideo: boolean) => void;
