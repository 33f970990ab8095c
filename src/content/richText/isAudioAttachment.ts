/** Whether a link to a file leads to a sound that browsers play. */
export function isAudioAttachment(element: Element | null | undefined): boolean {
  return Boolean(element?.matches('.mp3, .m4a, .ogg, .wav'));
}
