const HELD_MEDIA = 'data-held-media';

/** Keeps the style sheets of a text without effect while it is edited: they could hide it from its author. */
export function holdSheets(text: ParentNode): void {
  for (const sheet of text.querySelectorAll('style')) {
    const media = sheet.getAttribute('media');
    if (media !== null) sheet.setAttribute(HELD_MEDIA, media);
    sheet.setAttribute('media', 'not all');
  }
}

/** Gives them back the form in which they are stored. */
export function releaseSheets(text: ParentNode): void {
  for (const sheet of text.querySelectorAll('style')) {
    const media = sheet.getAttribute(HELD_MEDIA);
    sheet.removeAttribute(HELD_MEDIA);
    if (media === null) sheet.removeAttribute('media');
    else sheet.setAttribute('media', media);
  }
}
