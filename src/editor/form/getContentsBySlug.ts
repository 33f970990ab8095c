import { cleanContent, sanitizeFlat } from '../../core/dom/sanitize';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import type { LocalizedMap } from '../../core/records/localized';
import type { EditorContents } from './EditorContents';

/** The values of one field by locale, null where a language has none. Some branches clean stored texts for the editor. */
export function getContentsBySlug<Value = unknown>(
  slug: string,
  contents: EditorContents,
  isRich = false,
): LocalizedMap<Value | null> {
  const cleans = featureFlags.has(FeatureFlag.EDITOR_VALUE_SANITIZATION);
  const clean = (text: string) => (isRich ? cleanContent(text).innerHTML : sanitizeFlat(text));
  const values = Object.entries(contents).map(([locale, content]) => {
    const value = content?.[slug] || null;
    return [locale, cleans && typeof value === 'string' ? clean(value) : value];
  });
  return Object.fromEntries(values);
}
