/*
 * Builds the DOM of a dialog from its completed options: a widget that covers the screen's role
 * and label, and in it a box with headline, content, the list of a select and the row of buttons,
 * in this order. Nothing here listens to clicks; the caller gets both elements and has to wire
 * them up. Markup and addresses from the options pass through sanitize and sanitizeURL on their
 * way in.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { sanitize, sanitizeURL } from '../../core/dom/sanitize';
import { getThemeInfo } from '../theme/getThemeInfo';
import type { CompleteDialogOptions, SelectItem } from './DialogOptions';

const { createEl } = domUtil;

/**
 * Counts up with each text content, so that two dialogs open at once never share an id for
 * aria-describedby.
 */
let texts = 0;

/**
 * Drops what is false, undefined or empty: ('dialog', 'alert', undefined, false) becomes 'dialog
 * alert'.
 */
const classes = (...names: (string | false | undefined)[]) => names.filter(Boolean).join(' ');

function createButton(
  kind: 'ok-button' | 'cancel-button',
  text: string,
  cssClass: string | undefined,
  link: string | undefined,
  target: string,
): HTMLElement {
  const name = classes(kind, 'button', cssClass);
  // An empty link counts as none. The explicit type matters because a button inside a form submits
  // it by default.
  return link
    ? element('a', name, [text], { href: sanitizeURL(link), target, rel: 'noopener' })
    : element('button', name, [text], { type: 'button' });
}

/** Another site comes in a tab of its own, so that the client stays open. */
function createLink(text: string | undefined, address: string): HTMLElement {
  // A relative path or a mailto address doesn't match and gets neither target nor rel.
  const isSite = /^https?:/i.test(address);
  const attributes = { href: sanitizeURL(address), ...(isSite && { target: '_blank', rel: 'noopener' }) };
  return element('a', '', [text], attributes);
}

/** One choice of a list. */
export function createItem(item: SelectItem): HTMLElement {
  const choice =
    item.el ??
    (item.link ? createLink(item.text, item.link) : element('button', '', [item.text], { type: 'button' }));
  // Doubled blanks leave empty strings after the split, and classList.add throws on those: 'a  b'
  // must become 'a' and 'b'.
  choice.classList.add('item', ...(item.classes?.split(' ').filter(Boolean) ?? []));
  choice.setAttribute('select-item-id', item.id);
  return choice;
}

/** The dialog's element and the box in it. */
export function createDialogElement(options: CompleteDialogOptions): {
  widget: HTMLElement;
  inner: HTMLElement;
} {
  const { type, content } = options;
  const widget = createEl(
    'div',
    classes(
      'dialog',
      type,
      options.cssClass,
      options.submitByButton && 'submit-by-button',
      options.fullCoverWithLogo && 'full-cover',
    ),
    '',
    { role: 'dialog', 'aria-modal': 'true', 'aria-label': options.ariaLabel, tabindex: -1 },
  );
  const { logoURL } = getThemeInfo();
  if (options.fullCoverWithLogo && logoURL) createEl('img', 'logo', '', { src: logoURL, alt: '' }, widget);
  const inner = createEl('div', 'dialog-inner', '', null, widget);
  if (options.headline) inner.append(element('h3', '', [options.headline]));

  if (content) {
    const body = createEl('div', 'dialog-content', '', null, inner);
    // A promised node arrives later, but the body already holds its place above the list and the
    // buttons.
    if (typeof content === 'string') {
      body.innerHTML = sanitize(content);
      // So that a screen reader reads the message and not only the button that has the focus.
      body.id = `dialog-text-${texts++}`;
      widget.setAttribute('aria-describedby', body.id);
    } else if (content instanceof Node) body.append(content);
    else void content.then((node) => body.append(node));
  }
  if (type === 'select')
    createEl('div', 'ma-list', '', null, inner).append(...(options.items ?? []).map(createItem));

  // Joins the box only if it gets a button, so an alert without okButton has no empty row.
  const buttons = createEl('div', 'dialog-buttons');
  // An alert has no cancel button and a select no OK button, whatever okButton says; other types
  // can have both.
  if (type !== 'alert') {
    buttons.append(
      createButton(
        'cancel-button',
        options.cancelButtonText,
        options.cancelButtonClass,
        options.cancelButtonLink,
        options.cancelButtonLinkTarget,
      ),
    );
  }
  if (type !== 'select' && options.okButton) {
    buttons.append(
      createButton(
        'ok-button',
        options.okButtonText,
        options.okButtonClass,
        options.okButtonLink,
        options.okButtonLinkTarget,
      ),
    );
  }
  if (buttons.hasChildNodes()) inner.append(buttons);
  return { widget, inner };
}
