/*
 * Sends a form's texts in one language to the translation service and hands back the translated
 * ones by slug. No field is filled here; that is left to the caller.
 */
import { ApiClient } from '../../core/requests/ApiClient';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { RichTextField } from '../richText/RichTextField';
import type { LanguageContents } from './EditorContents';
import type { EditorField } from './EditorField';
import { TextField } from './TextField';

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

const service = new ContentTranslationService();

/** A long text takes its time, but nothing can be saved meanwhile. */
const LIMIT_MS = 2 * 60_000;

/** Has a machine translate the texts of a form. */
export async function translateTexts(
  fields: EditorField[],
  sourceLocale: string,
  targetLocale: string,
): Promise<LanguageContents> {
  // Picks the fields that hold text; others, such as pictures, stay out of the request.
  const texts = fields.filter((field) => field instanceof TextField || field instanceof RichTextField);
  // A TextField saves what is shown before it answers, so text typed a moment ago goes along. A
  // missing text is sent as '', so each picked field has its key in the request.
  const source = Object.fromEntries(texts.map((field) => [field.slug, field.getValue(sourceLocale) ?? '']));
  const answer = service.getContentTranslations(sourceLocale, targetLocale, source);
  return (await waitForAnswer(answer, LIMIT_MS)).contents;
}
