import { useMessages } from '../../toolkit/texts/MessageCatalogueContext';
import { BaseActionButton, BaseConfigFooter } from '../kit/ConfigLayout';

interface ConfigDialogFooterProps {
  onCancel: () => void;
  /** While "OK" waits for something. */
  isBusy?: boolean;
}

/** The buttons of every dialog; "OK" submits its form. */
export function ConfigDialogFooter({ onCancel, isBusy }: ConfigDialogFooterProps) {
  const translate = useMessages();
  return (
    <BaseConfigFooter>
      <BaseActionButton type="button" onClick={onCancel}>
        {translate('Cancel')}
      </BaseActionButton>
      <BaseActionButton type="submit" $primary disabled={isBusy}>
        {translate('OK')}
      </BaseActionButton>
    </BaseConfigFooter>
  );
}
