import { type FileHandle, RuntimeFormData } from '../slots/runtimeSlot';

export type FormFields = { [name: string]: string | string[] | null | undefined };

/** The body of a request whose file, if there is one, the phone app adds to the fields. */
export function withFile(content: FormData | object, fileField: string, file?: FileHandle | null): object {
  if (!file || content instanceof FormData) return content;
  const form = new RuntimeFormData();
  for (const [name, value] of Object.entries(content)) if (value) form.append(name, String(value));
  form.append(fileField, file);
  return form;
}
