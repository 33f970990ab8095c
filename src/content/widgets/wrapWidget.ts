import { domUtil } from '../../core/dom/domUtil';
import { sanitizeURL } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import type { ContentWidget } from './ContentWidget';
import type { StoredWidget } from './storedWidget';

/** The title that stands above a widget. */
export function createTitle({ title, titleLink, config }: StoredWidget): HTMLElement {
  const heading = domUtil.createEl('h2', 'content-widget-title');
  const address = sanitizeURL(config.titleLink ?? titleLink);
  const text = domUtil.createEl(address ? 'a' : 'span', null, null, null, heading);
  text.textContent = title;
  if (vel.touch && address) text.classList.add('clickable');
  // While a page is edited, its links lead nowhere.
  if (address && !config.isEditor) text.setAttribute('href', address);
  return heading;
}

/** The element that takes the placeholder's place: the widget with its title, on a card if it wants one. */
export function wrapWidget(widget: ContentWidget, stored: StoredWidget): HTMLElement {
  const { el, title, onCard, config } = stored;
  const element = widget.widget as HTMLElement;
  element.classList.add('content-widget');
  if (config.id) element.setAttribute('data-widget-id', config.id);
  const wrapper = domUtil.createEl(
    'div',
    `content-widget-wrapper ${widget.wrapperClassName}`,
    null,
    widget.getWrapperAttributes(stored),
  );
  wrapper.classList.add(...el.classList);
  wrapper.classList.toggle('widget-on-card', onCard && !widget.ignoreOnCard);
  if (title && !widget.ignoreTitle) wrapper.append(createTitle(stored));
  wrapper.append(element);
  // A widget that may be empty shows itself once it has something to show.
  const waits = Boolean(!config.isEditor && widget.mayBeEmpty && widget.config['hide-if-empty']);
  wrapper.classList.toggle('hide-widget', stored.isHidden ?? waits);
  return wrapper;
}
