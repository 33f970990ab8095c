import type { NavigationMgr } from './navigationMgr';
import type { PageObject } from './PageObject';

/** A plain page object for tests; it notes what the controller does with it. */
export function createTestPage(
  nav: NavigationMgr,
  id: string,
  members: Partial<PageObject> & { classes?: string } = {},
) {
  const steps: string[] = [];
  const page: PageObject & { steps: string[] } = {
    id,
    steps,
    getWidget() {
      page.widget ??= Object.assign(document.createElement('div'), { className: members.classes ?? '' });
      return page.widget;
    },
    show: () => {
      steps.push('show');
      return nav.show(page);
    },
    afterShow: () => steps.push('afterShow'),
    afterClose: () => steps.push('afterClose'),
    dispose() {
      steps.push('dispose');
      page.widget?.remove();
      page.widget = null;
    },
    _onClose: (_event, options) => nav.hideOverlay(page, options),
    ...members,
  };
  return page;
}

/** Waits for address changes. Their navigation begins later, in steps: a busy machine is given time for each. */
export async function settle(time = 40) {
  for (let step = 0; step < 8; step++) await new Promise((resolve) => setTimeout(resolve, time / 8));
}
