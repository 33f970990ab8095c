import type { ComponentProps } from 'react';
import { Toggle } from '../toolkit/toggle/Toggle';

interface SwitchItemProps extends ComponentProps<typeof Toggle> {
  text: string;
  className?: string;
}

/** An entry with a switch, which a tap anywhere on the entry flips. */
export function SwitchItem({ text, className = '', ...toggle }: SwitchItemProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch is a button, which labels can hold.
    <label className={`item ${className}`}>
      {text}
      <span className="details">
        <Toggle label={text} touchActiveState updateViaProps {...toggle} />
      </span>
    </label>
  );
}
