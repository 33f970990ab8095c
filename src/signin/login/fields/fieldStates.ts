import type { LoginField } from './LoginField';

/** Whether the user can fill the field in. */
export function isEditable({ input }: LoginField): boolean {
  return !input.readOnly && !input.disabled;
}

/** Shows a value that the user can't change. */
export function fixValue({ input, group }: LoginField, value: string): void {
  input.value = value;
  input.readOnly = true;
  input.tabIndex = -1;
  group.classList.add('readonly');
}

/** Lets the user change a value that was given. */
export function releaseValue({ input, group }: LoginField): void {
  input.readOnly = false;
  input.tabIndex = 0;
  group.classList.remove('readonly');
}
