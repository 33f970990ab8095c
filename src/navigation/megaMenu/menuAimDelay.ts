export interface Point {
  x: number;
  y: number;
}

/** Whether the point lies in the polygon: a line from it to the right then crosses an odd number of edges. */
function isInside({ x, y }: Point, polygon: Point[]): boolean {
  return polygon.reduce((inside, corner, index) => {
    const before = polygon.at(index - 1) as Point;
    if (corner.y > y === before.y > y) return inside;
    const crossing = corner.x + ((y - corner.y) / (before.y - corner.y)) * (before.x - corner.x);
    return crossing > x ? !inside : inside;
  }, false);
}

/**
 * How long the pointer may take on its way to an element beside it, in milliseconds: one for each pixel that is left.
 * False when it heads elsewhere or rests.
 */
export function menuAimDelay(
  element: Element,
  point: Point,
  previous: Point | undefined,
  tolerance: number,
): number | false {
  if (!previous || (previous.x === point.x && previous.y === point.y)) return false;
  const { left, right, top, bottom } = element.getBoundingClientRect();
  const [nearX, farX] = previous.x < (left + right) / 2 ? [left, right] : [right, left];
  const away = Math.sign(nearX - farX) * tolerance;
  const [near, far] = [nearX + away, farX - away];
  const [above, below] = [top - tolerance, bottom + tolerance];
  const corners = [
    { x: near, y: above },
    { x: far, y: above },
    { x: far, y: below },
    { x: near, y: below },
  ];
  if (!isInside(point, [previous, ...corners])) return false;
  const nearestY = Math.min(Math.max(point.y, above), below);
  return Math.max(1, Math.round(Math.hypot(near - point.x, nearestY - point.y)));
}
