import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import './toggle.css';

/** What others may do with a rendered switch. */
export interface ToggleHandle {
  getStatus(): boolean;
  /** Sets the switch; `silent` doesn't report the change. */
  toggle(status: boolean, silent?: boolean): void;
  disable(isDisabled: boolean): void;
}

interface ToggleProps {
  /** What a label beside the switch refers to. */
  id?: string;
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

/** A switch that is on or off. */
export function Toggle({
  id,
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
  // `onToggle` may ask for the new state at once, before it is drawn.
  const current = useRef(isOn);
  current.current = isOn;
  const toggle = (next: boolean, silent = false) => {
    setOwnStatus(next);
    if (!updateViaProps) current.current = next;
    if (!silent) onToggle?.(next);
  };
  useImperativeHandle(ref, () => ({ getStatus: () => current.current, toggle, disable: setIsDisabled }));

  return (
    <button
      id={id}
      type="button"
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      className={touchActiveState ? 'toggle touch-active' : 'toggle'}
      disabled={isDisabled}
      data-testid="toggle"
      onClick={() => toggle(!isOn)}
    />
  );
}
