import { useEffect, useRef, useState } from 'react';
import type { WidgetClass } from '../../content/widgets/ContentWidget';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import type { ModuleName } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { i18n } from '../../core/texts/i18n';
import { ModalDialog } from '../../toolkit/dialog/ModalDialog';
import { Loader } from '../../toolkit/loader/Loader';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { defaultOnError } from '../../toolkit/ui/failures';
import { widgetDialogs } from '../dialogs/widgetDialogs';
import type { DialogRequest } from './DialogRequest';

/** Loads all that the dialog is made of, so that the editor can do without it. */
async function loadParts(registryName: string, type: string | undefined) {
  const [{ ConfigDialog }, dialog, Widget] = await Promise.all([
    import('./ConfigDialog'),
    widgetDialogs[registryName](type),
    zarn.load(registryName as ModuleName) as unknown as Promise<WidgetClass>,
    loadEditorTexts(),
  ]);
  return { ConfigDialog, dialog, Widget };
}

interface WidgetModalProps extends DialogRequest {
  registryName: string;
  end: () => void;
}

function WidgetModal({ registryName, end, ...request }: WidgetModalProps) {
  const [parts, setParts] = useState<Awaited<ReturnType<typeof loadParts>>>();
  const hasChanged = useRef(() => false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a dialog serves one request.
  useEffect(() => {
    const fail = (error: Error) => {
      defaultOnError(error);
      end();
    };
    loadParts(registryName, request.type ?? (request.values as { type?: string })?.type).then(setParts, fail);
  }, []);

  return (
    <ModalDialog
      ariaLabel={parts && i18n.get(parts.dialog.messages[parts.dialog.heading])}
      hasChanged={() => hasChanged.current()}
      // The dialog is still at work when it says that it has closed.
      onAfterClose={() => queueMicrotask(end)}
      render={(close) =>
        parts ? <parts.ConfigDialog {...parts} {...{ request, close, hasChanged }} /> : <Loader />
      }
    />
  );
}

/** Where the dialogs are drawn. */
function getWidgetConfigModalRoot(): HTMLElement {
  const id = 'widget-config-modal';
  return document.getElementById(id) ?? domUtil.createEl('div', null, null, { id }, document.body);
}

let isOpen = false;

/**
 * Opens the dialog of a widget; some widgets have none. People double-click everything: while one is open, there is no
 * other.
 */
export function renderDialog(registryName: string, request: DialogRequest): void {
  if (isOpen || !widgetDialogs[registryName]) return;
  isOpen = true;
  const root = getWidgetConfigModalRoot();
  const end = () => {
    if (!isOpen) return;
    isOpen = false;
    unmountNode(root);
    request.onClose?.();
  };
  renderThemed(root, <WidgetModal {...{ ...request, registryName, end }} />);
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    renderDialog: typeof renderDialog;
  }
}
