/*
 * Composes reusable drawings from the strokes, as finished strings where nothing varies and as
 * functions where a colour or place does. Most rise from y = 0 into negative y, so that at() can
 * set them on any ground by their foot. The fan and the bowl are different: they are drawn
 * straight in the coordinates of the whole picture. Within each drawing the order of the pieces
 * decides what covers what.
 */
import { box, circle, line, repeat, shape, turn } from './strokes';

// What stands in several of the drawn pictures, or would fill one by itself. Each stands on its own zero line.

export const fan = (x: number, y: number, r: number) =>
  circle(x, y, r, '#25363d') +
  repeat(5, (i) =>
    turn(
      i * 72,
      x,
      y,
      shape(
        `M${x} ${y}q${r * 0.5}-${r * 0.25} ${r * 0.25}-${r * 0.85}q-${r * 0.5} ${r * 0.2}-${r * 0.25} ${r * 0.85}z`,
        '#8fa9ad',
      ),
    ),
  ) +
  circle(x, y, r * 0.15, '#f4f2ec');

/**
 * Each wheel is two half arcs, since an arc that ends where it began draws nothing. Zero lies at
 * the hubs, not on the ground: the tyres reach 90 lower, so at 720 with scale 1.15 they touch down
 * near 824.
 */
export const bicycle =
  line(
    'M0 0m-90 0a90 90 0 1 0 180 0a90 90 0 1 0-180 0M280 0m-90 0a90 90 0 1 0 180 0a90 90 0 1 0-180 0',
    '#25363d',
    11,
  ) +
  line('M0 0L70-150H220L130 0H0M130 0L58-180M220-150L280 0M220-150L208-200H250', '#c8553d', 14) +
  line('M30-184H88', '#25363d', 18);

export const house = (wall: string, roof: string) =>
  box(0, -170, 300, 170, wall) +
  shape('M-30-170L150-290 330-170z', roof) +
  box(40, -120, 60, 60, '#f6c667') +
  box(200, -120, 60, 60, '#f6c667') +
  box(125, -100, 50, 100, '#6b4a3a');

/**
 * The crown ends at zero and the trunk goes 30 below it, so the tree touches the ground a little
 * lower than the y it is given.
 */
export const tree = shape('M0 0L-50 0 0-180 50 0z', '#2f5f55') + box(-8, 0, 16, 30, '#5a4334');

export const hall = (wall: string) =>
  shape('M0 0V-150L110-210V-150L220-210V-150L330-210V-150L440-210V0z', wall) +
  repeat(6, (i) => box(30 + i * 66, -100, 40, 40, '#f6c667')) +
  box(470, -320, 40, 320, '#b8695a');

/**
 * One upright blade is turned about the hub at -330 to 20, 140 and 260 degrees; the hub is drawn
 * last to cover the joints.
 */
export const turbine =
  shape('M-9 0L-4-330H4L9 0z', '#f7f7f3') +
  repeat(3, (i) => turn(i * 120 + 20, 0, -330, shape('M-8-330Q-16-400 0-510Q12-400 8-330z', '#f7f7f3'))) +
  circle(0, -330, 13, '#dfe3df');

/**
 * Fourteen petals at steps of 25.7 degrees make 359.8, close enough to a full circle. Their inner
 * tips meet near the centre, which the brown disc then hides.
 */
export const flower =
  line('M0 0V-220', '#3c6b3f', 14) +
  shape('M0-60q70-60 90-20q-40 50-90 40z', '#4f8551') +
  repeat(14, (i) => turn(i * 25.7, 0, -240, shape('M0-345q44 55 0 110q-44-55 0-110z', '#f0b429'))) +
  circle(0, -240, 42, '#5a3a22');

export const lorry =
  box(0, -190, 420, 170, '#e8ecef', 8) +
  shape('M430-150H520L560-90V-20H430z', '#c8553d') +
  shape('M450-135H510L540-90H450z', '#bfe0ea') +
  repeat(3, (i) => circle([80, 170, 490][i] as number, -14, 36, '#1b2230'));

/**
 * The seven leaves fan out from -66 to 66 degrees in steps of 22, about a point inside the pot.
 * The pot must come last to hide where they meet.
 */
export const plant = (pot: string) =>
  repeat(7, (i) =>
    turn(i * 22 - 66, 0, -70, shape('M0-70q34-90 0-210q-34 120 0 210z', i % 2 ? '#3c7a5c' : '#5aa07c')),
  ) + shape('M-60-90H60L44 0H-44z', pot);

/**
 * The contents use the picture's own coordinates, around 800, 560. The front wall follows them, so
 * whatever hangs over the near rim disappears behind it.
 */
export const bowl = (filling: string, inside: string) =>
  `<ellipse cx="800" cy="560" rx="330" ry="110" fill="#f7f4ee"/><ellipse cx="800" cy="560" rx="290" ry="88" fill="${filling}"/>` +
  inside +
  shape('M470 560q30 210 220 230h220q190-20 220-230q-60 110-330 110t-330-110z', '#0b5c63');

export const pawn = (fill: string) =>
  shape('M-44 0q4-40 26-56q14-50 6-90h24q-8 40 6 90q22 16 26 56z', fill) + circle(0, -168, 36, fill);
