/*
 * Turns a picture made of lines into the filled outline that a font needs. Each shape becomes path
 * data, which PathKit enlarges and strokes; the parts are then joined, shrunk to the font's square
 * and written as whole numbers. PathKit is loaded while the module is evaluated, so importers wait
 * for it.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import icons from 'lucide-static/icon-nodes.json' with { type: 'json' };
import load, { type Path } from 'pathkit-wasm/bin/pathkit.js';
import { drawings, type Shape } from './drawings.ts';
import type { Glyph } from './glyphs.ts';

const LINE = 1.75;
/** Pictures grow before their lines become outlines, so that curves come out smooth. */
const SCALE = 20;
const frame: Shape = ['rect', { x: '2.5', y: '2.5', width: '19', height: '19', rx: '5' }];

const wasm = createRequire(import.meta.url).resolve('pathkit-wasm/bin/pathkit.wasm');
const kit = await load({ wasmBinary: readFileSync(wasm) });
/**
 * The drawings come last, so they win over a picture of the icon set with the same name.
 */
const pictures = { ...(icons as unknown as Record<string, Shape[]>), ...drawings };

function ellipse(cx: number, cy: number, rx: number, ry = rx): string {
  // Two half turns, because an arc that ends where it began draws nothing. Centre 12, 12 and
  // radius 4 start at 8, 12, go 8 to the right and 8 back.
  return `M${cx - rx} ${cy}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0z`;
}

function roundedRect(x: number, y: number, width: number, height: number, r: number): string {
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  return `M${x + r} ${y}h${width - 2 * r}${corner(r, r)}v${height - 2 * r}${corner(-r, r)}h${2 * r - width}${corner(-r, -r)}v${2 * r - height}${corner(r, -r)}z`;
}

function pathData([tag, attributes]: Shape): string {
  // A missing attribute counts as 0, so a `rect` without `rx` gets square corners.
  const n = (name: string) => Number(attributes[name] ?? 0);
  if (tag === 'path') return attributes.d;
  if (tag === 'circle') return ellipse(n('cx'), n('cy'), n('r'));
  if (tag === 'ellipse') return ellipse(n('cx'), n('cy'), n('rx'), n('ry'));
  if (tag === 'rect') return roundedRect(n('x'), n('y'), n('width'), n('height'), n('rx'));
  if (tag === 'line') return `M${n('x1')} ${n('y1')}L${n('x2')} ${n('y2')}`;
  throw new Error(`There is no outline for the shape "${tag}"`);
}

function draw(shape: Shape, solid: boolean, size: number): Path {
  // Keeps a smaller picture centred: at size 0.6 the margin is 12 × 0.4 × 20 = 96, and the middle
  // lands on 12 × 12 + 96 = 240, as at full size.
  const margin = 12 * (1 - size) * SCALE;
  const line = kit
    .FromSVGString(pathData(shape))
    .transform(size * SCALE, 0, margin, 0, size * SCALE, margin, 0, 0, 1);
  // Stroked on a copy, since `stroke` changes its path and the union below needs the line itself.
  // The width ignores `size`, so a framed picture has lines as strong as its frame.
  const outline = line.copy().stroke({
    width: Number(shape[1]['stroke-width'] ?? LINE) * SCALE,
    cap: kit.StrokeCap.ROUND,
    join: kit.StrokeJoin.ROUND,
  });
  return solid || shape[1].fill === 'currentColor' ? outline.op(line, kit.PathOp.UNION) : outline;
}

/** The glyph as a filled outline in a font's square: 1000 units high, 150 of them below the line. */
export function outline({ picture, solid = false, framed = false }: Glyph): string {
  const shapes = pictures[picture];
  if (!shapes) throw new Error(`There is no picture "${picture}"`);
  const parts = shapes.map((shape) => draw(shape, solid, framed ? 0.6 : 1));
  if (framed) parts.push(draw(frame, false, 1));
  // Round lines become curves, the more the larger the picture is, so it is made small before it is written.
  const unit = 1 / 24 / SCALE;
  // Fonts count upwards, so y is turned over: the top edge 0 becomes 850 and the bottom edge 480
  // becomes -150.
  return parts
    .reduce((all, part) => all.addPath(part))
    .transform(unit, 0, 0, 0, -unit, 0.85, 0, 0, 1)
    .toSVGString()
    .replace(/-?[\d.]+(e-\d+)?/g, (n) => ` ${Math.round(Number(n) * 1000)}`);
}
