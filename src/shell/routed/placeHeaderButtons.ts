import type { ReactElement } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { PageContextValue } from '../../toolkit/pages/PageContext';

export interface PlacedHeaderButtons {
  left?: ReactElement[];
  right?: ReactElement[];
}

/** Puts a view's buttons on their side of the header: pages that iOS pushes over others have them on the left. */
export function placeHeaderButtons(
  buttons: ReactElement[] | undefined,
  kind: string,
  { isMainPage, isOverlay }: Pick<PageContextValue, 'isMainPage' | 'isOverlay'>,
): PlacedHeaderButtons {
  if (!buttons || !['page', 'post'].includes(kind)) return {};
  const isRight = kind === 'post' || isMainPage || isOverlay || !appEnvironment.isIOS;
  return isRight ? { right: buttons } : { left: buttons };
}
