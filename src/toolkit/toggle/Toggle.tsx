import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import styled from 'styled-components';

/** What others may do with a rendered switch. */
export interface ToggleHandle {
  getStatus(): boolean;
  /** Sets the switch; `silent` doesn't report the change. */
  toggle(status: boolean, silent?: boolean): void;
  disable(isDisabled: boolean): void;
}

interface ToggleProps {
  /** The first state; later changes of it are followed. */
  status?: boolean;
  disabled?: boolean;
  /** The switch's accessible name. */
  label?: string;
  /** Shows the pressed state on touch. */
  touchActiveState?: boolean;
  /** The owner alone decides: the switch always shows `status`. */
  updateViaProps?: boolean;
  onToggle?: (status: boolean) => void;
  ref?: Ref<ToggleHandle>;
}

const Track = styled.button`
  position: relative;
  flex: none;
  width: 44px;
  height: 26px;
  padding: 0;
  border: 0;
  border-radius: var(--radius-full);
  background: var(--ink-faint);
  cursor: pointer;
  transition: background var(--motion) var(--ease);

  /* A comfortable target for fingers */
  &::before {
    position: absolute;
    inset: -9px 0;
    content: '';
  }

  &::after {
    position: absolute;
    top: 3px;
    left: 3px;
    width: 20px;
    height: 20px;
    border-radius: var(--radius-full);
    background: var(--surface);
    box-shadow: var(--shadow-1);
    content: '';
    transition: transform var(--motion) var(--ease);
  }

  &[aria-checked='true'] {
    background: var(--accent-strong);
  }

  &[aria-checked='true']::after {
    transform: translateX(18px);
  }

  &.touch-active:active::after {
    box-shadow: 0 0 0 6px rgb(255 255 255 / 35%);
  }

  &:disabled {
    opacity: 0.5;
    cursor: default;
  }
`;

/** A switch that is on or off. */
export function Toggle({
  status = false,
  disabled = false,
  label,
  touchActiveState,
  updateViaProps,
  onToggle,
  ref,
}: ToggleProps) {
  const [ownStatus, setOwnStatus] = useState(status);
  const [isDisabled, setIsDisabled] = useState(disabled);
  useEffect(() => setOwnStatus(status), [status]);
  useEffect(() => setIsDisabled(disabled), [disabled]);

  const isOn = updateViaProps ? status : ownStatus;
  // Who hears of a change may ask for the new state at once, before it is drawn.
  const current = useRef(isOn);
  current.current = isOn;
  const toggle = (next: boolean, silent = false) => {
    setOwnStatus(next);
    if (!updateViaProps) current.current = next;
    if (!silent) onToggle?.(next);
  };
  useImperativeHandle(ref, () => ({ getStatus: () => current.current, toggle, disable: setIsDisabled }));

  return (
    <Track
      type="button"
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      className={touchActiveState ? 'touch-active' : undefined}
      disabled={isDisabled}
      data-testid="toggle"
      onClick={() => toggle(!isOn)}
    />
  );
}
