import type { FileHandle } from './fileHandle';

export type RuntimeFormValue = string | FileHandle;

/** A form body that may hold picked files; each runtime turns it into what its network takes. */
export class RuntimeFormData {
  readonly type = 'RuntimeFormData';
  private readonly entries: [key: string, value: RuntimeFormValue][] = [];

  append(key: string, value: RuntimeFormValue): void {
    this.entries.push([key, value]);
  }

  forEach(visit: (value: RuntimeFormValue, key: string) => void): void {
    for (const [key, value] of this.entries) visit(value, key);
  }
}

/** Whether a value is such a form body, also one that another bundle made. */
export function isRuntimeFormData(value: unknown): value is RuntimeFormData {
  return (
    typeof value === 'object' &&
    value !== null &&
    (value as Partial<RuntimeFormData>).type === 'RuntimeFormData'
  );
}
