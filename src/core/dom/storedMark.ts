/**
 * On elements of stored texts that have classes. Other systems bring names that the client uses too, such as "page" and
 * "overlay", and its own looks pass over marked elements (`build/styles/spareStoredTexts.ts`). What widgets and blocks
 * draw in a text has no mark. It is never stored.
 */
export const storedMark = 'data-stored';

export function markStored(text: ParentNode): void {
  for (const element of text.querySelectorAll('[class]')) element.setAttribute(storedMark, '');
}
