import { cleanForEditor, forGroups, sanitizeFlat } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import type { LocalizedMap } from '../../core/records/localized';
import { stripTags } from '../../toolkit/text/plainText';
import type { EditorContents, LanguageContents } from './EditorContents';
import { EditorContentType } from './EditorContentType';
import type { EditorField } from './EditorField';

/** The values of one field by locale, null where a language has none. Some branches clean stored texts for the editor. */
export function getContentsBySlug<Value = unknown>(
  slug: string,
  contents: EditorContents,
  isRich = false,
): LocalizedMap<Value | null> {
  const cleans = featureFlags.has('ostrelan_editor_value_sanitization');
  const clean = (text: string) => (isRich ? cleanForEditor(text).innerHTML : sanitizeFlat(text));
  const values = Object.entries(contents).map(([locale, content]) => {
    const value = content?.[slug] || null;
    return [locale, cleans && typeof value === 'string' ? clean(value) : value];
  });
  return Object.fromEntries(values);
}

/** What the fields say, put together by language. */
export function collectContents(
  fields: EditorField[],
  contentType: EditorContentType,
  read: (field: EditorField) => LocalizedMap<unknown> | undefined,
): EditorContents {
  const contents: EditorContents = {};
  for (const field of fields) {
    for (const [locale, value] of Object.entries(read(field) ?? {})) {
      contents[locale] = { ...contents[locale], [field.slug]: value };
    }
  }
  if (contentType !== EditorContentType.UpdatePost) return contents;
  const completed = Object.entries(contents).map(([locale, content]) => [
    locale,
    { ...content, ...summarize(content?.content) },
  ]);
  return Object.fromEntries(completed);
}

/** Updates have a single text, from which lists and notifications get a title and a teaser. */
function summarize(content?: string | null): LanguageContents {
  if (!content) return { title: null, teaser: null };
  const body = cleanForEditor(content);
  // Everybody gets them.
  for (const part of body.querySelectorAll(forGroups)) part.remove();
  const text = body.innerHTML;
  return {
    title: sanitizeFlat(stripTags(text, { convertOwnTags: true, cleanWhitespace: true })).trim(),
    teaser: stripTags(text, { convertOwnTags: true, keepOtherTags: true }),
  };
}
