import { type ReactNode, useId } from 'react';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { HelpMark } from './HelpMark';
import type { EditedPost, PublicationChoices } from './publicationChoices';

/** What the parts of the toolbar get. */
export interface SettingsProps {
  post: EditedPost;
  choices: PublicationChoices;
  choose: (changes: Partial<PublicationChoices>) => void;
  /** The administration explains its settings. */
  withHelp?: boolean;
}

interface SwitchRowProps {
  className: string;
  label: ReactNode;
  /** What the switch does, for those who can't see the rest. */
  description: string;
  isOn: boolean;
  disabled?: boolean;
  withHelp?: boolean;
  /** Shows beside the explanation what the setting leads to. */
  picture?: string;
  onToggle: (isOn: boolean) => void;
}

/** A setting that is on or off. */
export function SwitchRow(props: SwitchRowProps) {
  const { className, label, description, isOn, disabled, withHelp, picture, onToggle } = props;
  const id = useId();
  return (
    <div className={`option-wrapper item with-switch ${className}${disabled ? ' disabled' : ''}`}>
      <label htmlFor={id} className={isOn ? 'active' : undefined}>
        {label}
      </label>
      {withHelp && <HelpMark text={description} picture={picture} />}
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
