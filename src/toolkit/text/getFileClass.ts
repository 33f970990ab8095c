/** By these, styles and viewers tell files apart. Any other ending could be a name of the client's own, such as "dialog". */
const endings = new Set([
  ...'pdf doc docx odt rtf txt xls xlsx xlsm ods csv ppt pptx pps ppsx odp zip'.split(' '),
  ...'jpg jpeg png gif webp svg heic tif tiff'.split(' '),
  ...'mp3 m4a ogg wav mp4 m4v webm mov avi mkv flv 3gp'.split(' '),
]);

/** The class of files with that ending, empty for one that isn't known. */
export function getFileClass(ending?: string | null): string {
  const name = ending?.toLowerCase() ?? '';
  return endings.has(name) ? name : '';
}
