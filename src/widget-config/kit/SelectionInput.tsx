import type { ComponentProps, KeyboardEvent, ReactNode } from 'react';
import styled from 'styled-components';

const Label = styled.label`
  position: relative;
  cursor: pointer;

  &:has(:focus-visible) {
    outline: 3px solid var(--focus);
    outline-offset: 2px;
  }

  &:has(:disabled) {
    opacity: 0.6;
    cursor: not-allowed;
  }

  > input {
    position: absolute;
    z-index: 1;
    inset: 0;
    width: 100%;
    height: 100%;
    margin: 0;
    opacity: 0;
    cursor: inherit;
  }
`;

interface SelectionInputProps extends Omit<ComponentProps<'input'>, 'ref'> {
  type: 'checkbox' | 'radio';
  children: ReactNode;
}

/** What looks like a button is pressed like one. Browsers would submit the form. */
function pressByEnter(event: KeyboardEvent<HTMLInputElement>): void {
  if (event.key !== 'Enter') return;
  event.preventDefault();
  event.currentTarget.click();
}

/** A choice that draws its own mark; the browser's input lies over it unseen. Styles tell its state by `:has(:checked)`. */
export function SelectionInput({ children, className, title, ...attributes }: SelectionInputProps) {
  return (
    <Label className={className} title={title}>
      <input {...attributes} onKeyDown={pressByEnter} />
      {children}
    </Label>
  );
}
