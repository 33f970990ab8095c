import type { ReactNode } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../../toolkit/buttons/Button';
import { ModalDialog } from '../../toolkit/dialog/ModalDialog';
import { MobileHeader } from '../../toolkit/header/MobileHeader';
import './filterOverlay.css';

interface FilterOverlayProps {
  title: string;
  /** Stands in the header, on the right. */
  action: ReactNode;
  /** How many people fit. */
  total: number;
  /** Called when the overlay has gone. */
  onClose: () => void;
  /** Leads back to the people at once. */
  close: () => void;
  children: ReactNode;
}

/** A view of the filter that fills a phone's screen. */
export function FilterOverlay({ title, action, total, onClose, close, children }: FilterOverlayProps) {
  const translate = useTranslate();
  return (
    <ModalDialog
      ariaLabel={title}
      className="directory-overlay"
      onAfterClose={onClose}
      render={(leave) => (
        <>
          <MobileHeader
            title={title}
            right={action}
            onBack={leave}
            backLabel={appEnvironment.isIOS ? translate('network.close') : undefined}
          />
          <div className="directory-overlay-content">{children}</div>
          <Button type="button" text={translate('network.show', total)} onClick={close} />
        </>
      )}
    />
  );
}
