import { api } from '../../core/api/api';
import { element } from '../../core/dom/element';
import type { ApiError } from '../../core/errors/ApiError';
import { vel } from '../../core/root/vel';
import { copy } from '../../core/util/common';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { EntrancePage } from '../entrance/EntrancePage';
import { reportError } from '../entrance/reportError';
import { createViewFromError, findDemandedLink } from './createViewFromError';
import type { FloatingLabelField } from './FloatingLabelField';
import { _renderView } from './renderView';
import './onboarding.css';
import type { ShownView, SigninHost } from './SigninHost';
import { getText } from './viewTexts';

/** The part of the onboarding page that shows the server's views and checks what is typed there. */
export abstract class OnboardingViews extends EntrancePage {
  params: SigninHost['params'] = {};
  readonly viewsByID: SigninHost['viewsByID'] = new Map();
  readonly fieldsByViewID: SigninHost['fieldsByViewID'] = new Map();
  readonly buttonsByViewID: SigninHost['buttonsByViewID'] = new Map();
  protected viewContainer?: HTMLElement;
  /** What is shown, as the server described it. */
  private _currentViews: ShownView[] = [];

  /** The page that the views belong to. */
  protected abstract readonly host: SigninHost;

  /** Shows these views in place of the current ones; the page opens for them if it must. */
  _renderViews({ views }: { views: ShownView[] }): void {
    const { viewContainer } = this;
    if (!viewContainer) {
      void this.show();
      setTimeout(() => this._renderViews({ views }), 50);
      return;
    }
    const isReplaced = viewContainer.hasChildNodes();
    this.disposeFields();
    viewContainer.replaceChildren();
    // A ready form can't be copied, nor shown again.
    if (!views.some(({ form }) => form)) this._currentViews = copy(views);
    const shown = views.filter(({ id }) => id !== 'access');
    const single = shown.length === 1;
    const heading = { title: getText('title'), description: getText('description') };
    for (const [position, view] of shown.entries()) {
      if (position > 0) viewContainer.append(_renderSeparator());
      const element = _renderView(this.host, view, { single, ...(position === 0 && heading) });
      if (element) viewContainer.append(element);
    }
    this.elementToFocus = findElementToFocus(viewContainer);
    if (isReplaced) this.elementToFocus?.focus();
    this.dialog?.recalcPos();
  }

  /** Shows the current views again, for what is known by now. */
  _refreshViews(): void {
    this._renderViews({ views: this._currentViews });
  }

  /** Asks for what the server wants before somebody may go on. */
  _renderViewFromException(error: ApiError): void {
    this._renderViews({ views: [{ ...createViewFromError(error), isDemand: true }] });
  }

  /** Says what went wrong, or asks for what the server wants. */
  _onError(error: ApiError, ...fields: FloatingLabelField[]): false {
    scrollToTop(this.content);
    if (api.isBreakingException(error) && findDemandedLink(error)) this._renderViewFromException(error);
    else reportError(error, ...fields);
    return false;
  }

  /** Ends all fields that the page has ever shown. */
  disposeFields(): void {
    for (const fields of this.fieldsByViewID.values()) for (const field of fields.values()) field.dispose();
  }
}

function _renderSeparator(): HTMLElement {
  return element('div', 'separator', [element('span', '', [getText('separator')])], { role: 'separator' });
}

/** Where the keyboard starts. With a soft keyboard that is the heading, so that it doesn't cover the page unasked. */
function findElementToFocus(container: HTMLElement): HTMLElement | null {
  if (vel.touch) return container.querySelector('h3');
  const controls = [...container.querySelectorAll<HTMLElement>('input:enabled, button, a')];
  const isEmpty = (element: HTMLElement) => element instanceof HTMLInputElement && !element.value;
  return controls.find(isEmpty) ?? controls.find((element) => element.matches('.type-submit')) ?? null;
}
