/** What can fly over a page. */
export const animationTypes = ['balloons', 'confetti', 'fireworks', 'snow'] as const;
export type AnimationBlockType = (typeof animationTypes)[number];

/** The type that a text names; confetti for one that nobody knows. */
export const toAnimationType = (text: string | null | undefined): AnimationBlockType =>
  animationTypes.find((type) => type === text) ?? 'confetti';
