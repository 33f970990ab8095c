import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import Modal from 'react-modal';
import { DialogCounter } from './DialogCounter';
import './modalDialog.css';
import { getTopDialog, trapDialogFocus, untrapDialogFocus } from './openDialogs';
import { lockBodyScroll, unlockBodyScroll } from './scrollLock';

const CLOSING_MS = 300;

interface ModalDialogProps {
  /** Draws the content; it receives the function that closes the dialog. */
  render?: (close: () => void) => ReactNode;
  children?: ReactNode;
  className?: string;
  /** Called once the dialog has closed, also when it is removed while open. */
  onAfterClose?: () => void;
  /** Accessible name, for content without a heading of its own. */
  ariaLabel?: string;
}

/** A dialog of the component pages. It is open from the start and closes once; its owner then removes it. */
export function ModalDialog({ render, children, className, onAfterClose, ariaLabel }: ModalDialogProps) {
  const [isOpen, setIsOpen] = useState(true);
  const isRegistered = useRef(false);
  const close = () => setIsOpen(false);

  // Before the modal takes the focus, the classic dialog below must let it go.
  useLayoutEffect(() => {
    if (DialogCounter.modalCount === 0) untrapDialogFocus(getTopDialog());
  }, []);

  function afterOpen() {
    isRegistered.current = true;
    DialogCounter.registerModal();
    if (DialogCounter.totalDialogCount === 1) lockBodyScroll();
  }

  function afterClose() {
    if (isRegistered.current) DialogCounter.unregisterModal();
    isRegistered.current = false;
    if (DialogCounter.modalCount === 0) trapDialogFocus(getTopDialog());
    if (DialogCounter.totalDialogCount === 0) unlockBodyScroll();
    onAfterClose?.();
  }

  return (
    <Modal
      isOpen={isOpen}
      onAfterOpen={afterOpen}
      onRequestClose={close}
      onAfterClose={afterClose}
      closeTimeoutMS={CLOSING_MS}
      // The page is hidden from assistive technology, not the body: that holds the modal too.
      appElement={document.getElementById('wrapper') ?? undefined}
      ariaHideApp={document.getElementById('wrapper') !== null}
      contentLabel={ariaLabel}
      overlayClassName="modal-dialog-overlay"
      className={`modal-dialog ${className ?? ''}`}
    >
      {render ? render(close) : children}
    </Modal>
  );
}
