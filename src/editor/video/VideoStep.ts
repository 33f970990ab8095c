import type { VideoRecord } from '../../core/records/post';

/** A part of the video dialog in which a video is made. */
export interface VideoStep {
  getVideo(): VideoRecord;
  /** Ends its uploads. */
  dispose(): void;
}

/** What a step tells the dialog around it. */
export interface VideoStepOwner {
  /** The video has changed; says whether there is one. */
  onChange(hasVideo: boolean): void;
  /** A file is on its way; a save would go without it. */
  onUpload(): void;
  onUploadEnd(): void;
}
