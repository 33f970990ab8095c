import { useEffect } from 'react';
import { api } from '../../core/api/api';
import { sanitize } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Notice } from '../../shell/notice/Notice';
import { Button } from '../../toolkit/buttons/Button';
import { Icon } from '../../toolkit/icons/Icon';
import { LegalLinks } from './LegalLinks';
import { SupportContact } from './SupportContact';

/** Time between two looks at whether the server is back. */
const PATIENCE_MS = 10_000;

/** Starts the client again as soon as the server answers. */
function useRecovery(): void {
  useEffect(() => {
    const timer = setInterval(() => {
      if (document.visibilityState === 'visible') api.checkHealth().done(() => vel.reload());
    }, PATIENCE_MS);
    return () => clearInterval(timer);
  }, []);
}

/** Says that the server can't be reached, why that may be and who can help. */
export function ConnectionNotice({ isOffline }: { isOffline: boolean }) {
  const translate = useTranslate();
  const kind = isOffline ? 'req-abort-bad-connection' : 'req-abort-server-down';
  useRecovery();
  return (
    <Notice
      icon={<Icon name="connectionLost" className="error-icon" />}
      headline={translate(`error.page.headline.${kind}`)}
    >
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: the text holds line breaks and is sanitised. */}
      <p dangerouslySetInnerHTML={{ __html: sanitize(translate(`error.${kind}`)) }} />
      <SupportContact subject={translate(`error.page.contact.subject.${kind}`)} />
      <Button className="light neutral" text={translate('error.page.button')} onClick={() => vel.reload()} />
      <LegalLinks />
    </Notice>
  );
}
