import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import type { ApiError } from '../../core/errors/ApiError';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';

type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

/** How the message of a field goes away. */
const clearers = new WeakMap<Field, () => void>();
let created = 0;

/**
 * Says below a field what is wrong with it, until its user changes it. Of several fields that are wrong together, such
 * as a name and a password, the last one carries the message, and a change of any of them takes it away.
 */
export function showFieldError(error: ApiError | string, ...fields: Field[]): void {
  removeMessages(fields);
  const text = typeof error === 'string' ? error : i18n.getErrorMessage(error);
  const id = `field-error-${created++}`;
  const message = domUtil.createEl('div', 'field-error', sanitize(text), { id });
  const last = fields.at(-1);
  const group = last?.closest('.input-group');
  if (group) group.append(message);
  else last?.after(message);

  const clear = () => {
    message.remove();
    for (const field of fields) {
      clearers.delete(field);
      field.removeEventListener('input', clear);
      field.removeAttribute('aria-invalid');
      describe(field, (ids) => ids.filter((other) => other !== id));
    }
  };
  for (const field of fields) {
    clearers.set(field, clear);
    field.addEventListener('input', clear);
    field.setAttribute('aria-invalid', 'true');
    describe(field, (ids) => [...ids, id]);
  }
}

/** Takes away what was said about the fields, and about the failure as a whole, before another try. */
export function clearFieldError(...fields: Field[]): void {
  removeMessages(fields);
  zarn.find('vel.ui.widget.Growl')?.hideErrors();
}

function removeMessages(fields: Field[]): void {
  for (const field of fields) clearers.get(field)?.();
}

/** Changes which elements describe the field to screen readers. */
function describe(field: Field, change: (ids: string[]) => string[]): void {
  const ids = change(field.getAttribute('aria-describedby')?.split(' ') ?? []);
  if (ids.length) field.setAttribute('aria-describedby', ids.join(' '));
  else field.removeAttribute('aria-describedby');
}
