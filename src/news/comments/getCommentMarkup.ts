import { sanitize } from '../../core/dom/sanitize';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import { parseURLs } from '../../toolkit/text/parseURLs';

/** The text of a comment as markup that can be shown: a plain text with links, or one with mentions. */
export function getCommentMarkup(text: string): string {
  const markup = featureFlags.has(FeatureFlag.MENTIONS_POC)
    ? sanitize(text, 'basic', { removeTrailingNewLines: true })
    : sanitize(parseURLs(sanitize(text, 'flat', { encodeHTML: true })), 'basic');
  return markup || '&nbsp;';
}
