import { blur } from '../../core/dom/blur';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import { showFieldError } from '../../toolkit/forms/fieldError';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { LoginField } from './LoginField';

/** Says what went wrong in a message, and at the fields that are wrong for as long as they are. */
export function reportError(error: ApiError | string, ...fields: LoginField[]): false {
  const { isIOS } = appEnvironment;
  // The message must not end up behind the soft keyboard.
  if (fields.length && isIOS) blur();
  requestAnimationFrame(() => {
    if (fields.length) showFieldError(error, ...fields.map(({ input }) => input));
    for (const field of fields) field.highlight(isIOS);
  });
  defaultOnError(error);
  return false;
}
