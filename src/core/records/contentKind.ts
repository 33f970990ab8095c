/** What a channel holds. */
export const ContentKind = { Articles: 'articles', Updates: 'updates', Pictures: 'pictures' } as const;
export type ContentKind = (typeof ContentKind)[keyof typeof ContentKind];

/** How large a post's picture is in a list. */
export const TeaserSize = { Small: 'small', Big: 'big', BigFirst: 'big-first' } as const;
export type TeaserSize = (typeof TeaserSize)[keyof typeof TeaserSize];
