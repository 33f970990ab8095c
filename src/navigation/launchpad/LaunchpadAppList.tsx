/*
 * Draws the apps as links in a list, under a row of buttons that choose the order. The chosen
 * order is state of this component alone, so a newly mounted list starts with the most used apps
 * again. Each render sorts a copy, because sort works in place and would otherwise reorder the
 * caller's array. Clicks are handed to openLaunchpadApp together with the app.
 */
import { useState } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { LaunchpadApp } from './LaunchpadApp';
import { LaunchpadAppIcon } from './LaunchpadAppIcon';
import { openLaunchpadApp } from './openLaunchpadApp';

const byLabel = (a: LaunchpadApp, b: LaunchpadApp) => a.label.localeCompare(b.label);

/** In which order the apps can stand. */
const orders = {
  // A missing count stands for 0. Equal counts subtract to 0, which is falsy, so the label
  // decides: of Travel 9, News 1 and Canteen 1, Travel leads and Canteen comes before News.
  mostUsed: (a: LaunchpadApp, b: LaunchpadApp) => (b.usage ?? 0) - (a.usage ?? 0) || byLabel(a, b),
  alphabetical: byLabel,
};

/** The branch's apps in the order that the user chooses. */
export function LaunchpadAppList({ apps }: { apps: LaunchpadApp[] }) {
  const [order, setOrder] = useState<keyof typeof orders>('mostUsed');
  const translate = useTranslate();
  // Returns only after both hooks, since React needs the same hooks in each render, with or
  // without apps.
  if (!apps.length) return <p className="launchpad-empty">{translate('launchpad.empty')}</p>;
  return (
    <>
      <fieldset className="launchpad-orders">
        <legend>{translate('launchpad.order')}</legend>
        {(Object.keys(orders) as (keyof typeof orders)[]).map((name) => (
          <button key={name} type="button" aria-pressed={name === order} onClick={() => setOrder(name)}>
            {translate(`launchpad.order.${name}`)}
          </button>
        ))}
      </fieldset>
      <ul className="launchpad-apps">
        {[...apps].sort(orders[order]).map((app) => (
          <li key={app.id}>
            <a
              href={sanitizeURL(app.url)}
              target="_blank"
              rel="noopener noreferrer"
              title={app.description || undefined}
              onClick={(event) => openLaunchpadApp(event, app)}
            >
              <LaunchpadAppIcon image={app.image?.icon?.url ?? app.image?.original?.url} />
              <span>{app.label}</span>
            </a>
          </li>
        ))}
      </ul>
    </>
  );
}
