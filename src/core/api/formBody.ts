import type { NativeFile } from '../bridge/nativeBridge';
import { NativeFileHandle } from '../runtime/NativeFileHandle';
import { type FileHandle, isFileHandle, RuntimeFormData } from '../slots/runtimeSlot';

export type FormFields = { [name: string]: string | string[] | null | undefined };

/** A file that somebody picked in the phone app. */
export type PickedFile = FileHandle | NativeFile;

/** The body of a request whose file, if there is one, the phone app adds to the fields. */
export function withFile(content: FormData | object, fileField: string, file?: PickedFile | null): object {
  if (!file || content instanceof FormData) return content;
  const form = new RuntimeFormData();
  for (const [name, value] of Object.entries(content)) if (value) form.append(name, String(value));
  form.append(fileField, isFileHandle(file) ? file : new NativeFileHandle(file));
  return form;
}
