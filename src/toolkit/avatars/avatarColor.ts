import { strToHash } from '../../core/util/common';
import { getContrast, READABLE } from '../theme/readableColours';

const palette = [
  '#ef5350',
  '#ec407a',
  '#ab47bc',
  '#7e57c2',
  '#5c6bc0',
  '#42a5f5',
  '#29b6f6',
  '#26c6da',
  '#26a69a',
  '#66bb6a',
  '#9ccc65',
  '#d4e157',
  '#ffdc58',
  '#ffca28',
  '#ffa726',
  '#ff7043',
  '#8d6e63',
  '#bdbdbd',
  '#78909c',
];

const [light, dark] = ['#ffffff', '#101317'];

/** The colours of initials and of their ground: the same for one seed, such as a user's id, everywhere. */
export function getAvatarColors(seed: string): { backgroundColor: string; color: string } {
  const backgroundColor = palette[Math.abs(strToHash(seed)) % palette.length];
  return { backgroundColor, color: getContrast(light, backgroundColor) >= READABLE ? light : dark };
}

/** The size of initials that fits their circle. */
export function getInitialsFontSize(size: number): number {
  return Math.floor(0.48 * size);
}
