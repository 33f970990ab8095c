import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { i18n } from '../../core/texts/i18n';
import type { ViewName } from './LoginView';

const items = ['signup', 'login'] as const;

/** The switch between signing up and logging in. */
export class Chooser {
  readonly element = element('ul', 'chooser');

  constructor(choose: (item: (typeof items)[number]) => void) {
    for (const item of items) {
      const attributes = { 'data-view': item, role: 'button', tabindex: 0 };
      const entry = element('li', 'clickable', [i18n.get(`login.${item}`)], attributes);
      this.element.append(entry);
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
