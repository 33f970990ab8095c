import type { NativeFile } from '../../src/core/bridge/nativeBridge';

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
