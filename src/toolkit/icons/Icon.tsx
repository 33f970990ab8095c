import type { ComponentProps, ElementType, HTMLAttributes, ReactNode } from 'react';
import styled from 'styled-components';
import { IconGlyph, type IconName } from './IconGlyph';
import { injectIconFont } from './injectIconFont';

injectIconFont(document);

/** An element in the icon font. */
export const IconStyled = styled.span`
  font-family: 'corvane-icons';
`;

interface IconProps {
  /** The character of the picture; it wins over the name. */
  char?: string;
  name?: IconName;
  /** Accessible name; an icon without one is hidden from assistive technology. */
  label?: string;
  className?: string;
  children?: ReactNode;
}

type PropsOf<Target extends ElementType> = IconProps & Omit<ComponentProps<Target>, keyof IconProps>;

function renderIcon(target: ElementType, props: PropsOf<ElementType>) {
  const { char, name, label, className, children, ...attributes } = props;
  const glyph = char || (name && IconGlyph[name]);
  if (!glyph) return null;
  const classes = ['vel-icon', className, name && `vel-icon-${name}`].filter(Boolean).join(' ');
  const accessibility: HTMLAttributes<HTMLElement> = label
    ? { 'aria-label': label }
    : { 'aria-hidden': true };
  if (label && target === 'span') accessibility.role = 'img';
  return (
    <IconStyled as={target} className={classes} {...accessibility} {...attributes}>
      {glyph}
      {children}
    </IconStyled>
  );
}

/** An icon component that renders as the given element. */
function withComponent<Target extends ElementType>(target: Target) {
  return (props: PropsOf<Target>) => renderIcon(target, props);
}

/** A picture of the icon font, by name or character. */
export const Icon = Object.assign(withComponent('span'), { withComponent });
