/*
 * Draws a row of icon buttons from the list it is given and keeps no state, so what a click does
 * rests with the caller. The look comes from a shared button style, with sizes of its own set
 * after it.
 */
import type { ReactNode } from 'react';
import styled from 'styled-components';
import { pictureButton } from './barLook';

/**
 * Starts both class names, as in "ui-commons__editor-bar__button".
 */
const stem = 'ui-commons__editor-bar__';

interface BarButton {
  /** Shown below the icon. */
  label?: string;
  icon: ReactNode;
  /**
   * Names the button for screen readers and is its React key as well, so two buttons of one bar
   * must not share it.
   */
  ariaLabel: string;
  onClick: () => void;
}

const Bar = styled.div`
  display: flex;
  gap: 15px;
  align-items: center;
  box-sizing: border-box;
  height: 60px;
  padding: 6px;

  button {
    ${pictureButton}
    min-width: 60px;
    max-width: 100px;
    height: 100%;
    padding: 2px 4px;
    border-radius: 3px;
    font-size: 0.625rem;
  }
`;

/** Icons in a row, each of which does something to the text. */
export function EditorBar({ buttons }: { buttons: BarButton[] }) {
  return (
    <Bar className={`${stem}wrapper`}>
      {buttons.map(({ label, icon, ariaLabel, onClick }) => (
        <button
          key={ariaLabel}
          type="button"
          className={`${stem}button`}
          aria-label={ariaLabel}
          onClick={onClick}
        >
          {icon}
          {label && <span aria-hidden>{label}</span>}
        </button>
      ))}
    </Bar>
  );
}
