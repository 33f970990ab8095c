import { ApiClient } from '../../core/requests/ApiClient';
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

/** Has a machine translate the texts of a form. */
export async function translateTexts(
  fields: EditorField[],
  sourceLocale: string,
  targetLocale: string,
): Promise<LanguageContents> {
  const texts = fields.filter((field) => field instanceof TextField || field instanceof RichTextField);
  const source = Object.fromEntries(texts.map((field) => [field.slug, field.getValue(sourceLocale) ?? '']));
  return (await service.getContentTranslations(sourceLocale, targetLocale, source)).contents;
}
