import { useEffect, useId, useRef } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { Icon } from '../../toolkit/icons/Icon';
import type { LaunchpadApp } from './LaunchpadApp';
import { LaunchpadAppList } from './LaunchpadAppList';
import './launchpad.css';

interface LaunchpadProps {
  apps: LaunchpadApp[];
  /** A phone shows the apps as a page, the desktop in a panel that a button opens. */
  visibility: 'desktop' | 'mobile';
}

const trackOpening = () => ActivityTracker.trackActivity(ActivityTracker.EVENTS.OPEN_LAUNCHPAD);

/** The launcher of the branch's apps. */
export function Launchpad({ apps, visibility }: LaunchpadProps) {
  return visibility === 'mobile' ? <LaunchpadContent apps={apps} /> : <LaunchpadMenu apps={apps} />;
}

function LaunchpadContent({ apps }: { apps: LaunchpadApp[] }) {
  useEffect(trackOpening, []);
  return <LaunchpadAppList apps={apps} />;
}

function LaunchpadMenu({ apps }: { apps: LaunchpadApp[] }) {
  const id = useId();
  const button = useRef<HTMLButtonElement>(null);
  const panel = useRef<HTMLElement>(null);
  const translate = useTranslate();

  /** Puts the panel below its button, their right edges in line where the window has room for that. */
  const place = () => {
    if (!button.current || !panel.current) return;
    const { bottom, right } = button.current.getBoundingClientRect();
    panel.current.style.top = `${bottom}px`;
    panel.current.style.left = `max(var(--space-4), ${right}px - var(--panel-width))`;
  };

  return (
    <>
      <button
        ref={button}
        type="button"
        className="launchpad-button"
        aria-label={translate('launchpad.title')}
        popoverTarget={id}
      >
        <Icon name="allSpaces" />
      </button>
      <nav
        ref={panel}
        id={id}
        popover="auto"
        className="launchpad-panel"
        aria-label={translate('launchpad.title')}
        onBeforeToggle={place}
        onToggle={(event) => event.newState === 'open' && trackOpening()}
      >
        <LaunchpadAppList apps={apps} />
      </nav>
    </>
  );
}
