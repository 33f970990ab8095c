import { createElement } from 'react';
import { renderToFragment } from '../../core/dom/renderToFragment';
import type { LaunchpadApp } from './LaunchpadApp';

/** Loads the launchpad and puts it into the container: as a button with a menu, or as the content of a phone's page. */
export async function renderLaunchpad(
  apps: LaunchpadApp[],
  container?: Element | null,
  visibility: 'desktop' | 'mobile' = 'desktop',
): Promise<void> {
  const { Launchpad } = await import('./Launchpad');
  container?.append(renderToFragment(createElement(Launchpad, { apps, visibility })));
}
