/*
 * Lets an editor pick an animation type from a list and hands the pick to the caller. The form
 * keeps the selection in its own state and reports it on submit. The opener renders the form
 * through renderConfigModal, notes the submitted type and closes. The caller hears of the outcome
 * only once the dialog is gone.
 */
import { useState } from 'react';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { type AnimationBlockType, animationTypes, toAnimationType } from '../animation/animationTypes';
import { ChoiceForm } from './ChoiceForm';
import { renderConfigModal } from './renderConfigModal';

interface AnimationDialogProps {
  initialType?: string;
  onSubmit: (type: AnimationBlockType) => void;
  onCancel: () => void;
}

/** Asks what is to fly over a page. */
export function AnimationDialog({ initialType, onSubmit, onCancel }: AnimationDialogProps) {
  const translate = useTranslate();
  // The starting type is read on the first render only; a later change of initialType leaves the
  // selection as it is.
  const [type, setType] = useState(toAnimationType(initialType));
  return (
    <ChoiceForm
      heading={translate('widgets.config.animation.heading')}
      onSubmit={() => onSubmit(type)}
      onCancel={onCancel}
    >
      <label>
        {translate('widgets.config.animation.placeholder')}
        <select value={type} onChange={({ target }) => setType(toAnimationType(target.value))}>
          {animationTypes.map((option) => (
            <option key={option} value={option}>
              {translate(`widgets.config.animation.type.${option}`)}
            </option>
          ))}
        </select>
      </label>
    </ChoiceForm>
  );
}

/** Opens that question over the page that is being written. */
export function openAnimationDialog(
  onType: (type: AnimationBlockType) => void,
  currentType?: string,
  onCancel?: () => void,
): void {
  // Stays undefined unless the form is submitted, so closing in another way ends in onCancel.
  let chosen: AnimationBlockType | undefined;
  renderConfigModal(
    'animation-config-modal-container',
    (close) => (
      <AnimationDialog
        initialType={currentType}
        onSubmit={(type) => {
          chosen = type;
          close();
        }}
        onCancel={close}
      />
    ),
    { onAfterClose: () => (chosen ? onType(chosen) : onCancel?.()) },
  );
}
