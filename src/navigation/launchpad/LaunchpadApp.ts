import { sanitize } from '../../core/dom/sanitize';
import type { LocalizedMap } from '../../core/records/localized';
import type { MediaImage } from '../../core/records/media';
import { i18n } from '../../core/texts/i18n';

/** An app of the launchpad as the server sends it. */
export interface LaunchpadAppRecord {
  id: string;
  url: string;
  enforceNewWindow?: boolean;
  image?: MediaImage | null;
  usage?: number;
  content?: LocalizedMap<{ title?: string; description?: string }>;
}

/** An application outside the client that the branch offers its people. */
export interface LaunchpadApp extends Omit<LaunchpadAppRecord, 'content'> {
  label: string;
  description: string;
}

/** The app with its texts in the user's language, as plain text. */
export function fromResponseApp({ content, ...app }: LaunchpadAppRecord): LaunchpadApp {
  const texts = i18n.getContent(content);
  return {
    ...app,
    label: sanitize(texts?.title, 'flat'),
    description: sanitize(texts?.description, 'flat'),
  };
}
