/*
 * Resizes, crops or pads a picture as one segment of settings says. The settings give a wanted
 * size, the size gives a cut of the source, and draw() paints that cut onto a new canvas, leaving
 * the source as it was. As a canvas is accepted as input too, the result can go through a further
 * segment.
 */
import { type Canvas, createCanvas, type Image } from '@napi-rs/canvas';

type Drawable = Canvas | Image;
/**
 * Measured in pixels of the source picture, not of the result.
 */
type Cut = [x: number, y: number, width: number, height: number];

/** One segment of an image-service address, such as "c_fill,w_48,h_48", as a record. */
const readSettings = (segment: string): Record<string, string | undefined> =>
  Object.fromEntries(segment.split(',').map((setting) => setting.split(/_(.*)/).slice(0, 2)));

/** Applies one segment of settings to a picture. */
export function transform(image: Drawable, segment: string): Drawable {
  const { c = 'limit', w, h, x, y, g, b } = readSettings(segment);
  const whole: Cut = [0, 0, image.width, image.height];
  const ratio = image.width / image.height;
  // A missing side follows from the other and the picture's shape: for 1600 × 900, h_90 gives a
  // width of 160 and w_400 a height of 225. With neither, the picture's own size holds.
  const width = size(w) ?? (size(h) ? (size(h) as number) * ratio : image.width);
  const height = size(h) ?? width / ratio;

  // The cut has the size of the result, so a crop keeps the scale; a missing x or y counts as 0.
  if (c === 'crop') return draw(image, [Number(x ?? 0), Number(y ?? 0), width, height], width, height);
  if (c === 'fill') return draw(image, coveringCut(image, width / height, g === 'faces'), width, height, b);

  // The smaller factor makes the whole picture fit. Only "limit" refuses to enlarge: 200 × 100
  // with w_400 stays as it is, where another mode doubles it.
  const scale = Math.min(width / image.width, height / image.height, c === 'limit' ? 1 : Infinity);
  const inner: [number, number] = [image.width * scale, image.height * scale];
  if (c !== 'blurpad') return draw(image, whole, ...inner, b);
  const padded = draw(image, coveringCut(image, width / height), width, height);
  const context = padded.getContext('2d');
  // The background is the picture itself, cut to fill the frame and blurred over its sharp copy,
  // which shows through where the blur fades at the edges. For 1600 × 900 in 400 × 400 the blur is
  // 16 pixels, and the sharp picture of 400 × 225 lies 87.5 from the top.
  context.filter = `blur(${Math.round(width / 25)}px)`;
  context.drawImage(padded, 0, 0);
  // Without this the picture in the middle would be blurred as well.
  context.filter = 'none';
  context.drawImage(image, (width - inner[0]) / 2, (height - inner[1]) / 2, ...inner);
  return padded;
}

/** Pixels as an address names them, within reason. */
function size(text?: string): number | undefined {
  // A missing or unreadable text becomes NaN, which fails the comparison just as 0 does, and so
  // counts as not given.
  const pixels = Number(text);
  return pixels >= 1 ? Math.min(Math.round(pixels), 4000) : undefined;
}

/** The largest part of the picture in the wanted shape: its middle, or higher up, where faces are. */
function coveringCut({ width, height }: Drawable, ratio: number, faces = false): Cut {
  const cut = [Math.min(width, height * ratio), Math.min(height, width / ratio)] as const;
  // For faces 30% of the spare height is cut off above instead of half: a square from 900 × 1600
  // starts at 210, not 350.
  return [(width - cut[0]) / 2, (height - cut[1]) * (faces ? 0.3 : 0.5), ...cut];
}

function draw(image: Drawable, cut: Cut, width: number, height: number, background?: string): Canvas {
  // Very narrow pictures can come out below half a pixel, and a canvas needs at least one.
  const canvas = createCanvas(Math.max(1, Math.round(width)), Math.max(1, Math.round(height)));
  const context = canvas.getContext('2d');
  // Painted before the picture, so it shows only through transparent parts; anything but six hex
  // digits is ignored.
  if (background && /^[\da-f]{6}$/i.test(background)) {
    context.fillStyle = `#${background}`;
    context.fillRect(0, 0, canvas.width, canvas.height);
  }
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, ...cut, 0, 0, canvas.width, canvas.height);
  return canvas;
}
