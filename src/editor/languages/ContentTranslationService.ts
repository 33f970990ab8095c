/*
 * Posts the texts of one language to the translation endpoint in a single request and returns the
 * answer as the texts of another; one exported instance serves all callers.
 */
import { ApiClient } from '../../core/requests/ApiClient';
import type { LanguageContents } from '../form/EditorContents';

/** Has texts translated by a machine. */
class ContentTranslationService extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/translations' });
  }

  getContentTranslations(
    sourceLocale: string,
    targetLocale: string,
    contents: LanguageContents,
  ): Promise<{ contents: LanguageContents }> {
    return this.post({ body: { sourceLocale, targetLocale, contents } });
  }
}

export const contentTranslationService = new ContentTranslationService();
