/*
 * Shows the same six sample apps in the launchpad's desktop form and, in a box 343 pixels wide, in
 * its mobile form.
 */
import { Launchpad } from '../../navigation/launchpad/Launchpad';
import { Example } from '../Example';

export const title = 'Launchpad';

/**
 * The position doubles as the usage. Positions 0 and 3 get an icon and the other four null, so
 * both cases show.
 */
const apps = ['Travel costs', 'Canteen', 'Time sheet', 'Learning', 'IT help', 'Employee discounts'].map(
  (label, position) => ({
    id: label,
    url: 'https://apps.example',
    label,
    description: '',
    usage: position,
    image: position % 3 ? null : { icon: { url: '/img/shared/touch-icon.png' } },
  }),
);

export default function Launchpads() {
  return (
    <>
      <Example name="In the desktop's header">
        <Launchpad apps={apps} visibility="desktop" />
      </Example>
      <Example name="As a phone's page">
        <div style={{ width: 343 }}>
          <Launchpad apps={apps} visibility="mobile" />
        </div>
      </Example>
    </>
  );
}
