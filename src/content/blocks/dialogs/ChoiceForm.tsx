import { type ReactNode, useEffect, useRef } from 'react';
import { useTranslate } from '../../../core/slots/i18nSlot';

interface ChoiceFormProps {
  heading: string;
  isWide?: boolean;
  /** Stands on the button in place of "OK" while people have to wait, such as for an upload. */
  busyText?: string;
  onSubmit: () => void;
  onCancel: () => void;
  children: ReactNode;
}

/** A dialog's form with the two usual buttons. */
export function ChoiceForm({ heading, isWide, busyText, onSubmit, onCancel, children }: ChoiceFormProps) {
  const translate = useTranslate();
  const form = useRef<HTMLFormElement>(null);
  useEffect(() => form.current?.querySelector<HTMLElement>('input, select')?.focus(), []);
  return (
    <form
      ref={form}
      className={isWide ? 'dialog-inner wide' : 'dialog-inner'}
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
    >
      <h3>{heading}</h3>
      <div className="dialog-content">{children}</div>
      <div className="dialog-buttons">
        <button type="button" className="button neutral light" onClick={onCancel}>
          {translate('dialog.cancel')}
        </button>
        <button type="submit" className="button" disabled={Boolean(busyText)}>
          {busyText ?? translate('dialog.ok')}
        </button>
      </div>
    </form>
  );
}
