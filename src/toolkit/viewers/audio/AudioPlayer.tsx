import type { ReactNode } from 'react';

export interface AudioPlayerProps {
  src: string;
  title?: string;
  subTitle?: string;
  /** Size of the file as text, shown on the download button. */
  size?: string;
  /** Shown below the play button. */
  fileExtension?: string;
  allowDownload?: boolean;
}

/** Plays a sound file within a page. */
export function AudioPlayer(_props: AudioPlayerProps): ReactNode {
  throw new Error('Not built yet');
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    AudioPlayer: typeof AudioPlayer;
  }
}
