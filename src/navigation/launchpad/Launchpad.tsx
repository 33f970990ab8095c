import { type FocusEvent, useEffect, useId, useRef, useState } from 'react';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { usePanel } from '../../toolkit/dialog/usePanel';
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
  const [isOpen, setIsOpen] = useState(false);
  usePanel(isOpen, () => panel.current?.hidePopover());

  /** Puts the panel below its button, their right edges in line where the window has room for that. */
  const place = () => {
    guardNewScreen();
    if (!button.current || !panel.current) return;
    const { bottom, right } = button.current.getBoundingClientRect();
    panel.current.style.top = `${bottom}px`;
    panel.current.style.left = `max(var(--space-4), ${right}px - var(--panel-width))`;
  };

  /** Browsers close the panel for a mouse that turns to something else, not for the keyboard. */
  const closeWhenLeft = ({ relatedTarget }: FocusEvent) => {
    const places = [button.current, panel.current];
    if (relatedTarget && !places.some((place) => place?.contains(relatedTarget)))
      panel.current?.hidePopover();
  };

  return (
    <>
      <button
        ref={button}
        type="button"
        className="launchpad-button"
        aria-label={translate('launchpad.title')}
        popoverTarget={id}
        onBlur={closeWhenLeft}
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
        onToggle={({ newState }) => {
          setIsOpen(newState === 'open');
          if (newState === 'open') trackOpening();
        }}
        onBlur={closeWhenLeft}
      >
        <LaunchpadAppList apps={apps} />
      </nav>
    </>
  );
}
