import type { MediaImage } from '../../core/records/media';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';

/** One page of the tutorial in the user's language. */
export interface TutorialText {
  title?: string;
  content?: string;
  image?: MediaImage;
}

/** What the branch tells its new people, or a word of welcome where it has written nothing. */
export function getTutorialParts(): TutorialText[] {
  const parts = authMgr.getBranchConfig()?.tutorialParts ?? [];
  if (parts.length > 0) return parts.map(({ contents }) => i18n.getContent(contents) ?? {});
  return [{ title: i18n.get('welcome.firstPage.title'), content: i18n.get('welcome.firstPage.content') }];
}
