/*
 * Checks the generated logo rules for logos of equal height but different widths.
 */
import { expect, test } from 'vitest';
import { getLogoRules } from './logoRules';

test('on iPhones only a narrow logo fits beside a back button', () => {
  const rules = (naturalWidth: number) =>
    getLogoRules('https://img.example/a"b.png', { naturalWidth, naturalHeight: 36 } as HTMLImageElement);
  // The quote is encoded, as it would otherwise end the CSS string early.
  expect(rules(40)).toContain('url("https://img.example/a%22b.png")');
  expect(rules(40)).not.toContain('display:none');
  expect(rules(90)).toContain('display:none');
});
