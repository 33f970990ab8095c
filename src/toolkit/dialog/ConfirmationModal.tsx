import { useRef } from 'react';
import './dialog.css';
import { ModalDialog } from './ModalDialog';

interface Question {
  title: string;
  description: string;
  cancelButtonTitle: string;
  confirmButtonTitle: string;
  /** Called when the user declines or dismisses the question. */
  onClose: () => void;
  /** Called when the user confirms. */
  onSubmit: () => void;
}

/** A question with two answers, for component pages; its owner hides it after either. */
export function ConfirmationModal({ isShown, ...question }: Question & { isShown: boolean }) {
  return isShown ? <OpenConfirmation {...question} /> : null;
}

function OpenConfirmation({ onClose, onSubmit, ...texts }: Question) {
  const isAnswered = useRef(false);
  const answerWith = (callback: () => void) => () => {
    isAnswered.current = true;
    callback();
  };
  return (
    <ModalDialog ariaLabel={texts.title} onAfterClose={() => isAnswered.current || onClose()}>
      <div className="dialog-inner">
        <h3>{texts.title}</h3>
        <div className="dialog-content">{texts.description}</div>
        <div className="dialog-buttons">
          <button type="button" className="button neutral light" onClick={answerWith(onClose)}>
            {texts.cancelButtonTitle}
          </button>
          <button type="button" className="button" onClick={answerWith(onSubmit)}>
            {texts.confirmButtonTitle}
          </button>
        </div>
      </div>
    </ModalDialog>
  );
}
