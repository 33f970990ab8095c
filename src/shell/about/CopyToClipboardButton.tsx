import { Copy } from 'lucide-react';
import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';

const CopyToClipboardWrapper = styled.button`
  display: inline-grid;
  place-items: center;
  width: 32px;
  height: 32px;
  border-radius: var(--radius-m);
  color: var(--accent-strong);

  &:hover {
    background: var(--surface-sunken);
  }
`;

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
    <CopyToClipboardWrapper
      type="button"
      data-testid="copyButton"
      aria-label={translate('version.copy')}
      onClick={() => void copy().then(onSuccess, onError)}
    >
      <Copy size={16} aria-hidden />
    </CopyToClipboardWrapper>
  );
}
