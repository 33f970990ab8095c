/** What is stored with every block that has a title and may be there for some people or devices only. */
export const framedAttributes = [
  'on-card',
  'title-link',
  'widget-title',
  'device-visibility',
  'group-visibility-onlyif',
  'group-visibility-unless',
];

/**
 * The elements that stored texts hold for living blocks, each with the attributes that it stores. They are known from
 * the start, so that cleaning keeps them before the code that draws them has come. `extendSanitizationRules` adds
 * those of other makers.
 */
export const contentBlocks = {
  'news-slider-block': [
    ...'source-id source-type feed-type layout effect limit offset autoplay speed loop'.split(' '),
    ...'show-channel-names show-kicker show-teaser show-social-actions show-dots show-arrows'.split(' '),
    ...'blank-slate-text error-text hide-if-empty render-static-for-single-entry updated'.split(' '),
  ],
  'mention-block': ['user-id', 'label'],
  'animation-block': ['type'],
  'accordion-block': [...framedAttributes, 'expand-first-by-default', 'auto-collapse'],
  'group-subscription-block': [
    ...framedAttributes,
    ...'group-id join-label leave-label background-color text-color'.split(' '),
  ],
  'user-profile-block': ['user-id'],
  'embedded-block': [
    ...framedAttributes,
    ...'url height height-mobile enable-interaction enable-scrolling'.split(' '),
  ],
} satisfies Record<string, string[]>;

/** Attributes of blocks that hold words, which may begin like an address: "JavaScript: a course". */
export const wordAttributes = ['widget-title', 'join-label', 'leave-label', 'blank-slate-text', 'error-text'];

// Some names with a hyphen belong to drawings and formulas.
const blockName = /^(?!annotation-xml$|color-profile$|font-face|missing-glyph$)[a-z][\w.]*-[\w.-]*$/;

/** Whether an element of that name can be a block, ours or another maker's; all others have a meaning of their own. */
export const isBlockName = (name: string): boolean => blockName.test(name);
