/*
 * Paints a small PNG from nothing but coloured, rounded boxes: a background, then either a card or
 * a letter, whose lines of text are mere bars. Later boxes cover earlier ones, so the order of
 * calls matters.
 */
import { createCanvas } from '@napi-rs/canvas';

/** What a notification looks like to its readers: a card on a phone's screen, or a letter. */
export function drawNotification(kind: 'push' | 'email'): Buffer {
  const [width, height] = [480, 240];
  const canvas = createCanvas(width, height);
  const context = canvas.getContext('2d');
  const box = (color: string, x: number, y: number, w: number, h: number, radius = 8) => {
    context.fillStyle = color;
    context.beginPath();
    context.roundRect(x, y, w, h, radius);
    context.fill();
  };
  box('#0b5c63', 0, 0, width, height, 0);
  if (kind === 'push') {
    box('#ffffff', 40, 70, 400, 100, 20);
    box('#2a9d8f', 60, 92, 56, 56, 14);
    box('#1f2329', 136, 98, 180, 14);
    box('#8a919c', 136, 128, 260, 12);
  } else {
    // The letter ends at 40 + 220 = 260, below the canvas's 240, so its lower edge isn't seen.
    box('#ffffff', 100, 40, 280, 220, 12);
    box('#2a9d8f', 124, 64, 232, 40, 6);
    box('#1f2329', 124, 124, 160, 14);
    for (const y of [154, 178, 202]) box('#c5cad1', 124, y, 232, 10);
  }
  return canvas.toBuffer('image/png');
}
