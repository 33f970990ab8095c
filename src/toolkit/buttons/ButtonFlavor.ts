/** What a button does for its user, told by its colour. */
export enum ButtonFlavor {
  DEFAULT = 'default',
  POSITIVE = 'positive',
  NEGATIVE = 'negative',
  NEUTRAL = 'neutral',
}
