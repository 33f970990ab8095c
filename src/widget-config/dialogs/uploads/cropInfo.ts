import { number, object } from 'yup';
import type { CropArea } from '../../../toolkit/viewers/crop/CropArea';

type StoredCrop = { [Side in keyof CropArea]?: string | number };

/** The part of a picture that shows, from its stored numbers; null unless all are there. */
export function toCropInfo({ x, y, width, height }: StoredCrop = {}): CropArea | null {
  const sides = [x, y, width, height].map((side) => Number.parseFloat(String(side)));
  return sides.some(Number.isNaN) ? null : { x: sides[0], y: sides[1], width: sides[2], height: sides[3] };
}

export const cropRule = () =>
  object({
    x: number().required(),
    y: number().required(),
    width: number().required(),
    height: number().required(),
  })
    .default(undefined)
    .nullable();
