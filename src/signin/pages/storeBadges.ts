import { localFilePath } from '../../core/environment/localFilePath';

/** The picture of the link to a platform's store, in the language of the browser. */
export function getStoreBadge(platform: string): string {
  const store = platform === 'ios' ? 'app_store' : 'google_play';
  const language = navigator.language.startsWith('de') ? 'de' : 'en';
  return localFilePath(`img/shared/${store}_badge_${language}.svg`);
}
