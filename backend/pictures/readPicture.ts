import { readFile } from 'node:fs/promises';
import type { Upload } from '../data/World';
import { drawPortrait } from './drawPortrait';
import { drawScene } from './drawScene';

/** Finds a picture by the last part of its address: an upload, a drawn portrait, or a file beside this one. */
export async function readPicture(uploads: Map<string, Upload>, file: string): Promise<Upload | undefined> {
  const upload = uploads.get(file);
  if (upload) return upload;
  const [, name] = /^([\w-]+)\.webp$/.exec(file) ?? [];
  if (!name) return undefined;
  if (name.startsWith('portrait-')) {
    return { name, mimeType: 'image/svg+xml', bytes: drawPortrait(name.replace('portrait-', '')) };
  }
  const bytes = await readFile(new URL(file, import.meta.url)).catch(() => undefined);
  if (bytes) return { name, mimeType: 'image/webp', bytes };
  const drawing = drawScene(name);
  return drawing && { name, mimeType: 'image/svg+xml', bytes: drawing };
}
