import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { i18n } from '../../core/texts/i18n';
import type { ViewName } from './LoginView';

const items = ['signup', 'login'] as const;

/** The switch between signing up and logging in. */
export class Chooser {
  readonly element = domUtil.createEl('ul', 'chooser');

  constructor(choose: (item: (typeof items)[number]) => void) {
    for (const item of items) {
      const attributes = { 'data-view': item, role: 'button', tabindex: 0 };
      const text = encodeHTML(i18n.get(`login.${item}`));
      const entry = domUtil.createEl('li', 'clickable', text, attributes, this.element);
      const onTrigger = (event: Event) => {
        if (!a11yUtil.isTriggerEvent(event)) return;
        event.preventDefault();
        choose(item);
      };
      domUtil.on(entry, 'click keydown', null, onTrigger);
    }
  }

  /** Marks the item to which the view belongs. */
  update(view: ViewName): void {
    const [kind] = view.split('_');
    for (const entry of this.element.querySelectorAll<HTMLElement>('li')) {
      const isSelected = entry.dataset.view === kind;
      entry.classList.toggle('selected', isSelected);
      entry.ariaPressed = String(isSelected);
    }
  }
}
