import type { ReactNode } from 'react';

/** Opens the pictures inside it in the photo viewer. */
export function FullscreenPreviewWrapper({ children }: { children?: ReactNode }) {
  return <div className="fullscreen-preview-wrapper">{children}</div>;
}
