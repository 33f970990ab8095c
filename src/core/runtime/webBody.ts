/*
 * Turns a request body into what the browser can send. A lone file becomes a blob or a form with
 * one field, depending on its upload method, a RuntimeFormData becomes a FormData, and anything
 * else passes unchanged.
 */
import { type FileHandle, isFileHandle } from './fileHandle';
import type { RuntimeRequest } from './Runtime';
import { isRuntimeFormData } from './RuntimeFormData';

async function appendFile(form: FormData, key: string, file: FileHandle): Promise<void> {
  form.append(key, await file.toBlob(), file.fileName() ?? key);
}

/** A request body as the browser sends it: picked files become their content. */
export async function webBody(body: RuntimeRequest['body']): Promise<BodyInit | null | undefined> {
  if (isFileHandle(body)) {
    if (body.uploadMethod === 'raw') return body.toBlob();
    const form = new FormData();
    await appendFile(form, body.uploadMethod.fieldName, body);
    return form;
  }
  if (!isRuntimeFormData(body)) return body;
  // The forEach callback cannot hold up the loop for toBlob, so entries are gathered first and
  // appended one by one, which keeps their order.
  const entries: [string, string | FileHandle][] = [];
  body.forEach((value, key) => void entries.push([key, value]));
  const form = new FormData();
  for (const [key, value] of entries) {
    if (typeof value === 'string') form.append(key, value);
    else await appendFile(form, key, value);
  }
  return form;
}
