import { strToHash } from '../../core/util/common';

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

/** The colour behind initials: the same for one seed, such as a user's id, everywhere. */
export function getAvatarColor(seed: string): string {
  return palette[Math.abs(strToHash(seed)) % palette.length];
}

/** The size of initials that fits their circle. */
export function getInitialsFontSize(size: number): number {
  return Math.floor(0.48 * size);
}
