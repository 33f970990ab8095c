import { Copy } from 'lucide-react';
import { useTranslate } from '../../core/slots/i18nSlot';
import './copyToClipboardButton.css';

interface CopyToClipboardButtonProps {
  text: string;
  onSuccess?: () => void;
  onError?: (error: unknown) => void;
}

/** Puts a text on the clipboard. */
export function CopyToClipboardButton({ text, onSuccess, onError }: CopyToClipboardButtonProps) {
  const translate = useTranslate();
  // Pages that came over an unsafe connection have no clipboard, which is a failure like any other.
  const copy = async () => navigator.clipboard.writeText(text);
  return (
    <button
      type="button"
      className="copy-to-clipboard"
      data-testid="copyButton"
      aria-label={translate('version.copy')}
      onClick={() => void copy().then(onSuccess, onError)}
    >
      <Copy size={16} aria-hidden />
    </button>
  );
}
