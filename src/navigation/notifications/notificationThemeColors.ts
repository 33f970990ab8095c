import type { CSSProperties } from 'react';
import type { Theme } from '../../core/slots/themeSlot';
import { isDarkerColor, mixColors } from '../../toolkit/theme/colours';

/** The ground of unread notifications and the lines between them: the branch's colour, so thin that texts stay readable. */
export function notificationThemeColors({ bgColor, bgColorDarkened2, colors }: Theme): CSSProperties {
  const primary = (bgColor && (bgColorDarkened2 || bgColor)) || colors.blue;
  const [ground, line] = isDarkerColor(primary, 64) ? [0.08, 0.15] : [0.15, 0.25];
  return {
    '--unread': mixColors('#ffffff', primary, ground),
    '--unread-hover': mixColors('#f8f8f8', primary, ground),
    '--unread-line': mixColors('#ffffff', primary, line),
  } as CSSProperties;
}
