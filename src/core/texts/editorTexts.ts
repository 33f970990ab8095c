import { chooseClientLocale } from './clientLocales';
import { set } from './dictionary';
import { fetchTexts, getTextFile } from './textFiles';

let loading: Promise<void> | undefined;

async function load(): Promise<void> {
  const answer = await fetchTexts(
    `editor/js/resources/${getTextFile(chooseClientLocale(navigator.language))}`,
  );
  if (!answer.ok) throw { type: 'req-abort-server-down' };
  for (const [key, text] of Object.entries<string>(await answer.json())) set(key, text);
}

/**
 * Loads the texts of the editor and of the dialogs that set up widgets; readers do without them. Whoever opens one of
 * these waits for it first, and says so when it fails; the next call then tries again.
 */
export function loadEditorTexts(): Promise<void> {
  loading ??= load().catch((error) => {
    loading = undefined;
    throw error;
  });
  return loading;
}
