import { storedRules } from '../../core/dom/adaptForReaders';

/** Whether a rule could move the frame around the text, which holds all of it in its place. */
const reachesFrame = ({ selectorText, cssText }: CSSStyleRule) =>
  selectorText.includes('&') || /[:@]scope/.test(cssText);

/** Copies the rules for elements; fonts, animations and the like would hold for the whole client. */
function copyRules(from: CSSRuleList, to: CSSGroupingRule): void {
  for (const rule of from) {
    const end = to.cssRules.length;
    try {
      if (rule instanceof CSSStyleRule && !reachesFrame(rule)) to.insertRule(rule.cssText, end);
      if (!(rule instanceof CSSMediaRule)) continue;
      to.insertRule(`@media ${rule.conditionText} {}`, end);
      copyRules(rule.cssRules, to.cssRules[end] as CSSMediaRule);
    } catch (error) {
      console.warn('A text is shown without one of its styles', error);
    }
  }
}

/**
 * Lets the style sheets in a part of a text style that text alone. Those in a widget's placeholder follow with the widget,
 * if this reader may see it. Browsers that can't do so show the text without them.
 */
export function scopeSheets(text: HTMLElement, part = text): void {
  if (!('CSSScopeRule' in window)) return;
  for (const stored of part.querySelectorAll(`style[${storedRules}]`)) {
    if (stored.closest('[data-widget-src]')) continue;
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(stored.getAttribute(storedRules) ?? '');
    stored.remove();
    const style = document.createElement('style');
    style.media = stored.getAttribute('media') ?? '';
    // Its rules come one by one, for as a text they could end the scope or the element.
    style.textContent = '@scope {}';
    text.append(style);
    copyRules(sheet.cssRules, style.sheet?.cssRules[0] as CSSGroupingRule);
  }
}
