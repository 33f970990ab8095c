/**
 * Applies style sheets that came with a script; the build calls it for pages that load on demand. They stand behind the
 * client's own sheet and before the branch's, which has the last word.
 */
export function addStyles(...sheets: string[]): void {
  const style = document.createElement('style');
  style.textContent = sheets.join('\n');
  const own = document.querySelector('link[rel="stylesheet"][href^="/assets/"]');
  if (own) own.after(style);
  else document.head.append(style);
}
