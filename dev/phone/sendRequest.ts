import type { NativeRequest } from '../../src/core/bridge/nativeBridge';
import { findFile } from './pickedFiles';

type Request = Omit<NativeRequest, 'success' | 'error'>;

/** Sends a request with picked files, as the phone's own network layer does; rejects unless the server accepts it. */
export async function sendRequest(request: Request) {
  const { type: method, url, headers } = request;
  const response = await fetch(url, { method, headers, body: makeBody(request) });
  const content = await response.text();
  if (!response.ok) throw { statusCode: String(response.status), content };
  return { content, headers: Object.fromEntries(response.headers) };
}

function makeBody({ data, files, fileUploadMethod }: Request): BodyInit {
  if (fileUploadMethod === 'raw') return findFile(files[0]);
  const form = new FormData();
  for (const [name, value] of Object.entries(data)) form.append(name, String(value));
  for (const file of files) form.append(file.name ?? 'file', findFile(file));
  return form;
}
