import type { ComponentType } from 'react';
import type { PageObject, PullToRefreshHandle } from './PageObject';

/** The admin area's choice of the space whose content is shown. */
export interface SpaceManager {
  on(event: 'currentSpaceChanged', listener: () => void): () => void;
}

/**
 * What the navigation controller asks of modules on higher floors. It loads each on demand and does without those
 * that a build doesn't hold.
 */
declare module '../registry/modules' {
  interface RegistryModules {
    /** The image viewer while it is open. */
    activeGallery: { close(): void };
    EmbeddedPageOverlay: PageObject;
    KeyboardQuickNav: ComponentType;
    SharePointHostBridge: unknown;
    initializeNotifications: () => Promise<void>;
    'corvane.spaceMgr': SpaceManager;
    'corvane.ui.nav.toolbar': { init(): void };
    'vel.ui.widget.PullToRefresh': new (
      content: HTMLElement,
      options: Record<string, unknown> & { callback: (rediscover?: boolean) => unknown },
    ) => PullToRefreshHandle;
  }
}
