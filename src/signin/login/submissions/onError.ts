import { blur } from '../../../core/dom/blur';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import type { ApiError } from '../../../core/errors/ApiError';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { highlight } from '../../../toolkit/ui/inputs';
import type { LoginField } from '../fields/LoginField';

/** Says what went wrong, and shows at which fields. */
export function _onError(error: ApiError | string, ...fields: LoginField[]): false {
  // The message must not end up behind the soft keyboard.
  if (fields.length && appEnvironment.isIOS) blur();
  requestAnimationFrame(() => markWrong(fields));
  defaultOnError(error);
  return false;
}

function markWrong(fields: LoginField[]): void {
  for (const { input, group } of fields) {
    highlight(group);
    input.setAttribute('aria-invalid', 'true');
  }
  // Typing replaces what was wrong; of a name and a password that is mostly the password.
  const input = fields.at(-1)?.input;
  if (!appEnvironment.isIOS) input?.select();
}
