import { useEffect, useState } from 'react';
import { getLaunchpadApps } from '../launchpad/getLaunchpadApps';
import { Launchpad } from '../launchpad/Launchpad';
import type { LaunchpadApp } from '../launchpad/LaunchpadApp';

/** The launcher of the branch's apps; a branch without apps has none. */
export function HeaderLaunchpad() {
  const [apps, setApps] = useState<LaunchpadApp[]>([]);
  const isShown = apps.length > 0;
  useEffect(() => void getLaunchpadApps().then(setApps), []);
  useEffect(() => void document.documentElement.classList.toggle('with-launchpad', isShown), [isShown]);
  return isShown && <Launchpad apps={apps} visibility="desktop" />;
}
