import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { shouldShowUnreadBadge } from './badges';
import { ComponentPageHeader } from './ComponentPageHeader';
import type { HeaderOptions } from './HeaderOptions';

type Buttons = NonNullable<HeaderOptions['buttons']>;

/** Holds the component form of a page header and keeps its mark for unread things up to date. */
export class PageHeaderWrapper {
  readonly widget: HTMLElement;
  private stopListening?: () => void;

  constructor(private readonly options: HeaderOptions & { isMainPage: boolean }) {
    const classes = `page-header-wrapper${options.isMainPage ? ' on-main-page' : ''}`;
    this.widget = domUtil.createEl('div', classes);
  }

  getWidget(): HTMLElement {
    this.stopListening ??= unreadCountService.on('hasUnreadsChanged', () => this.render());
    this.render();
    return this.widget;
  }

  dispose(): void {
    this.stopListening?.();
    this.stopListening = undefined;
    unmountNode(this.widget);
  }

  private render(): void {
    const { title, asOverlay, children, buttons = [] } = this.options;
    const back = buttons[0];
    renderInto(
      this.widget,
      <ComponentPageHeader
        title={title?.text}
        asOverlay={asOverlay}
        left={extractButtons(buttons, 'left')}
        right={extractButtons(buttons, 'right')}
        hasUnreads={shouldShowUnreadBadge()}
        // A back button goes back in the page's own way; null in its place takes it away.
        onBack={back === null ? null : back && 'action' in back ? back.action : undefined}
      >
        {children}
      </ComponentPageHeader>,
    );
  }
}

/** The components of the buttons that belong on that side. */
function extractButtons(buttons: Buttons, side: 'left' | 'right') {
  return buttons
    .filter((button) => (button?.position === 'right' ? 'right' : 'left') === side)
    .map((button) => button?.componentElement);
}
