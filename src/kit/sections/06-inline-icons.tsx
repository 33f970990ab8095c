/*
 * Shows the SVG icon components in groups, drawing most of them from the icon object itself rather
 * than from a list kept here.
 */
import type { ComponentType } from 'react';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import type { SvgIconProps } from '../../toolkit/icons/svg/svgIcon';
import { Example } from '../Example';

export const title = 'Inline icons';

/**
 * Takes out the icons that need a sample of their own and the two nested groups. The rest must be
 * components, as `show` renders each entry.
 */
const { Card, Image, ZoomIn, ZoomOut, sections, widgets, ...signs } = SvgIcons;

/**
 * The capital in `Picture` matters: JSX would take a lowercase name for an HTML tag.
 */
const show = (icons: Record<string, ComponentType<SvgIconProps>>) =>
  Object.entries(icons).map(([name, Picture]) => <Picture key={name} />);

export default function InlineIcons() {
  return (
    <>
      <Example name="Signs">{show(signs)}</Example>
      <Example name="On dark surfaces">
        <span
          style={{
            display: 'flex',
            alignItems: 'center',
            gap: 12,
            padding: 12,
            borderRadius: 6,
            background: 'var(--ink)',
          }}
        >
          {show({ ZoomIn, ZoomOut, Card })}
          <Card on />
        </span>
      </Example>
      <Example name="Sections">{show(sections)}</Example>
      <Example name="Widgets">{show(widgets)}</Example>
      <Example name="From an address">
        <Image href="/img/shared/logo-dark.svg" height={32} />
      </Example>
    </>
  );
}
