import { i18n } from '../../core/texts/i18n';
import { setValidationLocale } from '../../core/texts/setValidationLocale';

/** Says in the user's language what is wrong with a field; the rules fill in its label and their limits. */
export function setValidationTexts(): void {
  setValidationLocale({
    mixed: {
      default: i18n.get('forms.errors.mixed.default'),
      required: i18n.get('forms.errors.mixed.required'),
    },
    number: { min: i18n.get('forms.errors.number.min'), positive: i18n.get('forms.errors.number.positive') },
  });
}
