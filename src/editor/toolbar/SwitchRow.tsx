import { useId } from 'react';
import { Toggle } from '../../toolkit/toggle/Toggle';
import type { EditedPost, PublicationChoices } from './publicationChoices';

/** What the parts of the toolbar get. */
export interface SettingsProps {
  post: EditedPost;
  choices: PublicationChoices;
  choose: (changes: Partial<PublicationChoices>) => void;
}

interface SwitchRowProps {
  className: string;
  label: string;
  /** What the switch does, for those who can't see the rest. */
  description: string;
  isOn: boolean;
  disabled?: boolean;
  onToggle: (isOn: boolean) => void;
}

/** A setting that is on or off. */
export function SwitchRow({ className, label, description, isOn, disabled, onToggle }: SwitchRowProps) {
  const id = useId();
  return (
    <div className={`option-wrapper item with-switch ${className}${disabled ? ' disabled' : ''}`}>
      <label htmlFor={id} className={isOn ? 'active' : undefined}>
        {label}
      </label>
      <Toggle
        id={id}
        status={isOn}
        updateViaProps
        touchActiveState
        disabled={disabled}
        label={description}
        onToggle={onToggle}
      />
    </div>
  );
}
