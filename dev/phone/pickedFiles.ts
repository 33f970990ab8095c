import type { NativeFile, NativeRequest } from '../../src/core/bridge/nativeBridge';

const files = new Map<string, File>();

/** How phones name what their own camera makes. */
const plainTypes: { [mimeType: string]: string } = {
  'image/jpeg': 'image',
  'video/mp4': 'video',
  'video/quicktime': 'video',
};

/** Lets the person at the browser choose a real file in place of the phone's camera and gallery. */
export function pickFile(kind: 'image' | 'video'): Promise<NativeFile> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = `${kind}/*`;
  return new Promise((resolve, reject) => {
    input.addEventListener('cancel', () => reject({ type: 'EXPECTED_FAILURE' }));
    input.addEventListener('change', () => {
      const [file] = input.files ?? [];
      const uri = `phone-file:${files.size + 1}?ext=${file.name.split('.').at(-1)?.toUpperCase()}`;
      files.set(uri, file);
      resolve({ uri, name: file.name, type: plainTypes[file.type] ?? file.type });
    });
    input.click();
  });
}

/** The content of a picked file. */
export function findFile({ uri }: NativeFile): File {
  const file = files.get(uri);
  if (!file) throw { type: 'FILE_NOT_FOUND', message: `The phone has no file ${uri}` };
  return file;
}

export function readBase64(picked: NativeFile): Promise<string> {
  const reader = new FileReader();
  return new Promise((resolve, reject) => {
    reader.onload = () => resolve(String(reader.result).replace(/^.*?,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(findFile(picked));
  });
}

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
