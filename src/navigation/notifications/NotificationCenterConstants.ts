import { IconGlyph } from '../../toolkit/icons/IconGlyph';

const PAGE_NAME = 'notifications';

/** What bell, list, entries and page of the notification centre have in common. */
export const NotificationCenterConstants = {
  BELL_GLYPH: IconGlyph.ring,
  PAGE_NAME,
  PAGE_PATH: `/${PAGE_NAME}`,
  INBOX_CLASS: `${PAGE_NAME}__inbox`,
  ENTRY_CLASS: `${PAGE_NAME}__entry`,
  UNSEEN_COUNT_CLASS: `${PAGE_NAME}__unseen-count`,
  /** Names of the keys that move through the list and mark its entries; some browsers have names of their own. */
  KEYS: {
    DOWN: ['Down', 'ArrowDown'],
    PAGE_DOWN: 'PageDown',
    UP: ['Up', 'ArrowUp'],
    PAGE_UP: 'PageUp',
    HOME: 'Home',
    END: 'End',
    ENTER: 'Enter',
    SPACE: ' ',
  },
  /** Milliseconds between two questions for new entries. */
  LIVE_UPDATE_INTERVAL: 30_000,
  /** An entry younger than this keeps its relative time up to date; in milliseconds. */
  RECENT_WINDOW: 3_600_000,
  /** A larger count is shown as this one with a plus. */
  BADGE_LIMIT: 9,
  /** Pixels that an entry takes at least. */
  ENTRY_HEIGHT: 90,
} as const;
