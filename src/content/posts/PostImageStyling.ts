/** The forms in which a post's picture is shown. */
export const PostImageStyling = { LARGE: 0, SMALL: 1, DETAIL: 2 } as const;
export type PostImageStyling = (typeof PostImageStyling)[keyof typeof PostImageStyling];

/** The forms in which a post's video is shown; the bare one fills its place. */
export const PostVideoStyling = { ...PostImageStyling, NAKED: 3 } as const;
export type PostVideoStyling = (typeof PostVideoStyling)[keyof typeof PostVideoStyling];
