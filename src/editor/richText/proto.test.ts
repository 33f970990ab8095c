/*
 * Sends stored texts through cleaning and the engine, and logs how many come back as another tree.
 * Nothing is asserted: the count and the first differences are only printed.
 */
import { test } from 'vitest';
import { readFileSync } from 'node:fs';
import { cleanContent } from '../../core/dom/sanitize';
import { contentBlocks } from '../../core/dom/contentBlocks';

const names = Object.keys(contentBlocks);
test('proto', async () => {
  window.matchMedia ??= () => ({ matches: false }) as never;
  const { default: hugerte } = await import('hugerte');
  await import('hugerte/models/dom');
  const el = document.createElement('div');
  document.body.append(el);
  const [editor] = await hugerte.init({
    target: el, inline: true, theme: false as never, skin: false, content_css: false, model: 'dom',
    valid_elements: '*[*]',
    custom_elements: names.map((n) => (n === 'mention-block' ? `~${n}` : n)).join(),
    extended_valid_elements: names.map((n) => `${n}[*]`).join(),
    valid_children: '+body[style],+div[style]',
    xss_sanitization: false, convert_urls: false, convert_unsafe_embeds: false, sandbox_iframes: false, indent: false,
    allow_unsafe_link_target: true, entity_encoding: 'named', entities: '160,nbsp',
    plugins: [],
  } as never);
  const texts: [string, string][] = JSON.parse(readFileSync('/tmp/kesmo/rt/texts.json', 'utf8'));
  console.log(texts.length);
  let bad = 0;
  for (const [name, text] of texts) {
    if (!text) continue;
    const clean = cleanContent(text).innerHTML;
    editor.setContent(clean);
    const out = editor.getContent();
    const a = document.createElement('div'); a.innerHTML = text; const b = document.createElement('div'); b.innerHTML = out;
    // Compares with the text as it was before cleaning, so what cleanContent takes away counts as
    // well. Trees are compared, not strings: the order of attributes makes no difference.
    if (!a.isEqualNode(b)) {
      bad++;
      // Eleven texts are printed at most; the others are only counted.
      if (bad < 12) {
        const x = a.innerHTML, y = b.innerHTML; let i = 0; while (x[i] === y[i]) i++;
        // Shows 60 characters before the first difference and 120 from it on; with i = 20 that is
        // 0 to 140.
        console.log(name, '\n  <', x.slice(Math.max(0, i - 60), i + 120), '\n  >', y.slice(Math.max(0, i - 60), i + 120));
      }
    }
  }
  console.log('bad', bad);
});
