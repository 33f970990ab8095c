import type { ComponentProps, ReactNode } from 'react';
import { Icon } from '../icons/Icon';
import type { ButtonFlavor } from './ButtonStyled';
import { ButtonStyled } from './ButtonStyled';

interface OwnProps {
  /** The character of an icon before the text. */
  char?: string;
  flavor?: ButtonFlavor;
  /** A quiet surface with the flavour's colour as text. */
  flavorLight?: boolean;
  /** What the button says; an element such as a loader may take its place. */
  text?: ReactNode;
  /** Accessible name of a button without text. */
  label?: string;
}

type ElementProps = ({ as?: 'button' } & ComponentProps<'button'>) | ({ as: 'a' } & ComponentProps<'a'>);

type ButtonProps = OwnProps & ElementProps;

/** A button in the branch's colours, or a link that looks like one. */
export function Button({ char, flavor, flavorLight, text, label, ...attributes }: ButtonProps) {
  return (
    <ButtonStyled
      aria-label={text ? undefined : label}
      tabIndex={0}
      {...(attributes as ComponentProps<'button'>)}
      $flavor={flavor}
      $flavorLight={flavorLight}
      $hasText={Boolean(text)}
    >
      {char && <Icon char={char} />}
      {text && <span className="button-text">{text}</span>}
    </ButtonStyled>
  );
}
