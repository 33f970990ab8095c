import { storedRules } from '../../core/dom/adaptForReaders';
import { holdsDrawing } from '../../core/dom/sanitize';
import { placeholderSelector } from '../widgets/storedWidget';

/** The rules inside can mean all that lies in the text, but not the frame around it, which holds it in its place. */
const scope = '@scope { @scope (:scope > *) {} }';

/** A selector that names the scope may begin outside of it, such as `.mobile td`. This one adds nothing else. */
const fromOutside = ':where(:scope, *)';

/**
 * Adds it to each selector of a list, before the pseudo-element if there is one. In a sheet of its own, `&` and `:scope`
 * mean the whole page.
 */
function letBeginOutside(selectors: string): string {
  let depth = 0;
  let isDone = false;
  return selectors.replace(/\\.|"(?:\\.|[^"\\])*"|[(),&]|:scope|::|$/gs, (token) => {
    if (token === '&' || token === ':scope') return ':root';
    if (token === '(') depth++;
    if (token === ')') depth--;
    if (depth > 0 || !['::', ',', ''].includes(token)) return token;
    const added = isDone ? '' : fromOutside;
    isDone = token === '::';
    return added + token;
  });
}

/**
 * Rules can ask what stands anywhere in the window, and load a picture for each answer. So none may compare the words of
 * attributes, which hold names, headlines and what people type.
 */
const comparesWords =
  /\[(?:[^\]=]*\|)?(?:aria-label|(?:data-)?(?:title|value|text)|alt|placeholder|data-author)\s*[~|^$*]?=/i;

/** Addresses can be compared, but not those of mails and telephones: a piece of one is enough to spell it out. */
const withoutContacts = (rule: string) =>
  rule.replace(
    /\[(?:[^\]=]*\|)?href[~|^$*]?="(?!(?:mailto|tel):")(?:\\.|[^"\\])*"(?: [is])?\]/gi,
    '$&:not(:where([href^="mailto:" i], [href^="tel:" i]))',
  );

/** Browsers match the list in `:nth-child(1 of …)` again and again. */
const isSlow = /:nth-(?:last-)?child\([^)]* of /i;

const isRefused = (selectors: string) => comparesWords.test(selectors) || isSlow.test(selectors);

/** So many steps an animation may have. */
const MOST_STEPS = 100;

/** What stands before the braces of a rule. A text in it can have braces, too. */
const getSelectors = ({ cssText }: CSSRule) =>
  /^(?:\\.|"(?:\\.|[^"\\])*"|[^{"\\])*/s.exec(cssText)?.[0] ?? '';
const countSelectors = (rule: CSSRule) => getSelectors(rule).split(/[&,]/).length;

/**
 * Takes out of a rule what is refused, and what lies deeper than three levels. There, and in long lists of selectors on
 * the way, a browser has each selector to match for each one around it, so that a few lines can keep it busy for minutes.
 */
function limitNesting(rule: CSSRule, matches = countSelectors(rule), levels = 3): void {
  const { cssRules } = rule as CSSGroupingRule;
  for (let index = cssRules.length - 1; index >= 0; index--) {
    const inner = cssRules[index];
    if (!('cssRules' in inner)) continue;
    const innerMatches = matches * countSelectors(inner);
    if (levels === 0 || innerMatches > 1000 || isRefused(getSelectors(inner)))
      (rule as CSSGroupingRule).deleteRule(index);
    else limitNesting(inner, innerMatches, levels - 1);
  }
}

const isForPage = /^(?::root|html|body)(?:,|$)/;

const writeVariables = (style: CSSStyleDeclaration) =>
  [...style]
    .filter((name) => name.startsWith('--'))
    .map((name) => `${name}: ${style.getPropertyValue(name)};`)
    .join('');

/** Copies the rules for elements and their animations; fonts and the like would hold for the whole client. */
function copyRules(from: CSSRuleList, to: CSSGroupingRule): void {
  const add = (rule: string) => {
    if (holdsDrawing(rule)) throw new Error('A drawing can be too much work for the browser');
    return to.cssRules[to.insertRule(withoutContacts(rule), to.cssRules.length)];
  };
  for (const rule of from) {
    if (isRefused(getSelectors(rule))) continue;
    try {
      if (rule instanceof CSSStyleRule) {
        // Other rules of the sheet need what it sets for the page.
        if (isForPage.test(rule.selectorText)) add(`:scope { ${writeVariables(rule.style)} }`);
        limitNesting(rule);
        rule.selectorText = letBeginOutside(rule.selectorText);
        add(rule.cssText);
      } else if (rule instanceof CSSKeyframesRule && rule.cssRules.length <= MOST_STEPS) {
        // In a layer, it can't replace an animation of the client.
        add(`@layer { ${rule.cssText} }`);
      } else if (rule instanceof CSSGroupingRule) {
        copyRules(rule.cssRules, add(`${getSelectors(rule)}{}`) as CSSGroupingRule);
      }
    } catch (error) {
      console.warn('A text is shown without one of its styles', error);
    }
  }
}

/**
 * Lets the style sheets in a part of a text style that text alone. Those in a widget's placeholder follow with the widget,
 * if this reader may see it. Browsers that can't do so show the text without them. Says whether there were any.
 */
export function scopeSheets(text: HTMLElement, part = text): boolean {
  if (!('CSSScopeRule' in window)) return false;
  const found = [...part.querySelectorAll(`style[${storedRules}]`)];
  const sheets = found.filter((sheet) => !sheet.closest(placeholderSelector));
  for (const stored of sheets) {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(stored.getAttribute(storedRules) ?? '');
    stored.remove();
    const style = document.createElement('style');
    style.media = stored.getAttribute('media') ?? '';
    text.append(style);
    const scoped = style.sheet as CSSStyleSheet;
    // Its rules come one by one, for as a text they could end the scope or the element.
    scoped.insertRule(scope);
    const [wholeText] = scoped.cssRules as unknown as CSSGroupingRule[];
    copyRules(sheet.cssRules, wholeText.cssRules[0] as CSSGroupingRule);
  }
  return sheets.length > 0;
}
