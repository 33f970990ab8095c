import type { ComponentProps, ReactNode } from 'react';
import { domUtil } from '../../../core/dom/domUtil';
import { unmountNode } from '../../../core/dom/unmountNode';
import { ModalDialog } from '../../../toolkit/dialog/ModalDialog';
import { renderThemed } from '../../../toolkit/theme/renderThemed';

type ConfigModalOptions = Pick<ComponentProps<typeof ModalDialog>, 'hasChanged' | 'onClose' | 'onAfterClose'>;

/** Opens a dialog in the container of that id, with content that receives the function to close it. */
export function renderConfigModal(
  containerId: string,
  render: (close: () => void) => ReactNode,
  { onAfterClose, ...options }: ConfigModalOptions = {},
): void {
  const container =
    document.getElementById(containerId) ??
    domUtil.createEl('div', null, null, { id: containerId }, document.body);
  const end = () => {
    unmountNode(container);
    onAfterClose?.();
  };
  // The dialog is still at work when it says that it has closed.
  renderThemed(
    container,
    <ModalDialog render={render} {...options} onAfterClose={() => queueMicrotask(end)} />,
  );
}
