import type { OnboardingField } from '../../core/records/onboarding';

/** Values by the ids of their fields. */
export type FieldValues = { [fieldID: string]: string | undefined };

/** A field as the form shows it at the moment. */
export interface PlannedField {
  field: OnboardingField;
  disabled: boolean;
  required: boolean;
}

const recovery = { identity: 'identifier', code: 'recoveryCode' };

/** Views that ask in two steps: first who somebody is, then for the code that was sent to them. */
const twoSteps = new Map([
  ['recovery_email', recovery],
  ['recovery_mixed', recovery],
  ['bonding', { identity: 'emails/primary', code: 'secret' }],
]);

/** Decides which fields of a form show, and how; `known` is what earlier steps brought. */
export function planFields(viewID: string, form: OnboardingField[], known: FieldValues = {}): PlannedField[] {
  const steps = twoSteps.get(viewID);
  const isKnown = Boolean(steps && known[steps.identity]);
  const hasCode = Boolean(steps && known[steps.code]);
  return form.flatMap((field, position) => {
    const isCode = field.id === steps?.code;
    if (isCode && !isKnown) return [];
    const isFixed = position === 0 && isKnown && !hasCode;
    return { field, disabled: isFixed || Boolean(field.value), required: isCode || Boolean(field.required) };
  });
}
