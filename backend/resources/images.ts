/*
 * Answers requests for pictures whose address carries a chain of changes: the last segment names
 * the stored picture, the ones before it are applied from left to right. The encoded results are
 * kept per server as promises, so requests for the same address share one computation, even while
 * it is still running.
 */
import { type Canvas, createCanvas, type Image, loadImage } from '@napi-rs/canvas';
import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { imagePath } from '../pictures/addresses';
import { readPicture } from '../pictures/readPicture';
import { transform } from '../pictures/transform';
import { notFound } from '../protocol/ServerError';

interface Answer {
  mimeType: string;
  bytes: Buffer;
}

const remembered = 400;

/** The image service: pictures in the size that their address asks for. */
export function images(server: FastifyInstance, { world }: Backend): void {
  const answers = new Map<string, Promise<Answer>>();

  const answer = async (address: string): Promise<Answer> => {
    const segments = address.split('/');
    const original = await readPicture(world.uploads, segments.pop() ?? '');
    if (!original) throw notFound('Picture');
    const isDrawing = original.mimeType === 'image/svg+xml';
    // An original goes out as it was stored, except for SVG, which is drawn to pixels even when no
    // change is asked for.
    if (!segments.length && !isDrawing) return original;
    const picture = segments.reduce<Canvas | Image>(transform, await loadImage(original.bytes));
    // Only a canvas can encode; a picture that is still a loaded image has to be drawn onto one
    // first.
    const canvas = 'encode' in picture ? picture : copy(picture);
    return segments.some((segment) => /\bf_jpe?g\b/.test(segment))
      ? { mimeType: 'image/jpeg', bytes: await canvas.encode('jpeg', 85) }
      : { mimeType: 'image/webp', bytes: await canvas.encode('webp', 82) };
  };

  server.get<{ Params: { '*': string } }>(`${imagePath}*`, async (request, reply) => {
    const address = request.params['*'];
    const made = answers.get(address) ?? answer(address);
    answers.set(address, made);
    // A failure is not remembered, so the next request tries again. This request still fails, at
    // the await below.
    made.catch(() => answers.delete(address));
    // A Map keeps the order of first insertion, and setting a known key again does not move it, so
    // the entry to go is the one made earliest, not the one used least. The request at hand holds
    // its own promise and loses nothing.
    const [oldest = ''] = answers.keys();
    if (answers.size > remembered) answers.delete(oldest);
    const { mimeType, bytes } = await made;
    return reply
      .type(mimeType)
      .headers({ 'Cache-Control': 'public, max-age=86400', 'X-Content-Type-Options': 'nosniff' })
      .send(bytes);
  });
}

function copy(image: Image): Canvas {
  const canvas = createCanvas(image.width, image.height);
  canvas.getContext('2d').drawImage(image, 0, 0);
  return canvas;
}
