import {
  type ComponentPropsWithRef,
  type ReactElement,
  type ReactNode,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import Modal from 'react-modal';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { findHostElement } from '../../core/dom/findHostElement';
import { closeDialog } from '../../core/navigation/discardQuestion';
import { closeTopLayer, getTopDialog } from '../../core/navigation/layers';
import type { OpenDialog } from '../../core/root/vel';
import { DialogCounter } from './DialogCounter';
import './modalDialog.css';
import { openDialog, trapDialogFocus, untrapDialogFocus } from './openDialogs';

const CLOSING_MS = 300;

interface ModalDialogProps {
  /** Draws the content; it receives the function that closes the dialog without a question, after saving for example. */
  render?: (close: () => void) => ReactNode;
  children?: ReactNode;
  className?: string;
  /** While it answers true, whoever dismisses the dialog or leaves the page is first asked about the changes. */
  hasChanged?: () => boolean;
  /** Called when the dialog begins to fade away, from where on keys reach what lies below. */
  onClose?: () => void;
  /** Called once the dialog has closed, also when it is removed while open. */
  onAfterClose?: () => void;
  /** Accessible name, for content without a heading of its own. */
  ariaLabel?: string;
}

/** Browsers would open a file that misses its place, and what is being written would be gone. */
function keepFilesOut(event: DragEvent): void {
  if (event.dataTransfer?.types.includes('Files')) event.preventDefault();
}

/** Each dialog keeps the keyboard inside. One that opened from another would have it taken back by that one. */
const keepTabsIn = (overlay: ComponentPropsWithRef<'div'>, content: ReactElement) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: the key is meant for the dialog inside.
  <div {...overlay} onKeyDown={(event) => event.key === 'Tab' && event.stopPropagation()}>
    {content}
  </div>
);

/** Screen readers say the dialog's heading when it opens. */
function nameByHeading(dialog: HTMLElement, id: string): void {
  const heading = dialog.querySelector('h1, h2, h3');
  if (!heading) return;
  heading.id ||= id;
  dialog.setAttribute('aria-labelledby', heading.id);
}

/** A dialog of the component pages. It is open from the start and closes once; its owner then removes it. */
export function ModalDialog(props: ModalDialogProps) {
  const { render, children, className, ariaLabel } = props;
  const [isOpen, setIsOpen] = useState(true);
  const headingID = useId();
  const latest = useRef(props);
  latest.current = props;
  const leave = useRef<() => void>(undefined);
  /** While the dialog fades away, keys and the way back already reach what lies below. */
  const endTurn = () => {
    leave.current?.();
    leave.current = undefined;
  };
  const close = () => {
    endTurn();
    setIsOpen(false);
    latest.current.onClose?.();
  };

  useLayoutEffect(() => {
    // On a busy machine, the second half of a double click comes before the modal counts as open.
    guardNewScreen();
    // Before the modal takes the focus, the classic dialog below must let it go.
    untrapDialogFocus(getTopDialog());
  }, []);

  useEffect(() => {
    const events = ['dragover', 'drop'] as const;
    for (const event of events) window.addEventListener(event, keepFilesOut);
    return () => {
      for (const event of events) window.removeEventListener(event, keepFilesOut);
    };
  }, []);

  /** Before the dialog takes the focus and its lists open, so that keys and steps back are meant for it. */
  const begin = (_inner: HTMLElement | null) => {
    if (!_inner) return;
    const hasChanged = () => latest.current.hasChanged?.() ?? false;
    const dialog: OpenDialog = {
      widget: _inner.parentElement as HTMLElement,
      _inner,
      options: { type: 'confirm', hasChanged },
      hide: close,
      cancel: () => closeDialog(dialog, close),
    };
    DialogCounter.registerModal();
    const removeDialog = openDialog(dialog);
    leave.current = () => {
      DialogCounter.unregisterModal();
      removeDialog();
    };
  };

  const afterClose = () => {
    endTurn();
    trapDialogFocus(getTopDialog());
    latest.current.onAfterClose?.();
  };

  return (
    <Modal
      isOpen={isOpen}
      contentRef={begin}
      onAfterOpen={(elements) => {
        if (elements && !ariaLabel) nameByHeading(elements.contentEl as HTMLElement, headingID);
      }}
      onRequestClose={closeTopLayer}
      onAfterClose={afterClose}
      closeTimeoutMS={CLOSING_MS}
      // The page is hidden from assistive technology, not the body: that holds the modal too.
      appElement={findHostElement('wrapper') ?? undefined}
      ariaHideApp={findHostElement('wrapper') !== null}
      contentLabel={ariaLabel}
      overlayClassName="modal-dialog-overlay"
      className={`modal-dialog ${className ?? ''}`}
      overlayElement={keepTabsIn}
    >
      {render ? render(close) : children}
    </Modal>
  );
}
