import type { MouseEvent } from 'react';
import { sanitize } from '../../core/dom/sanitize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { useTranslate } from '../../core/slots/i18nSlot';
import { openOverPage } from '../../toolkit/links/openOverPage';

function openContact(event: MouseEvent): void {
  if ((event.target as Element).closest('a')) openOverPage(event.nativeEvent);
}

/** Whom to ask for help, as far as the edition names anybody. */
export function SupportContact({ subject }: { subject: string }) {
  const translate = useTranslate();
  const hasMail = !appEnvironment.getWhitelabelOption('disableSupportEmail');
  if (!hasMail && appEnvironment.getWhitelabelOption('disableSupportPage')) return null;
  const address = translate('support.mailto');
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the click comes from the link inside.
    <p className="small" onClick={openContact}>
      {hasMail ? (
        <>
          {translate('error.page.contact')}
          <a href={`mailto:${address}?subject=${encodeURIComponent(subject)}`} target="_blank" rel="noopener">
            {address}
          </a>
          .
        </>
      ) : (
        <span
          // biome-ignore lint/security/noDangerouslySetInnerHtml: the text holds a link and is sanitised.
          dangerouslySetInnerHTML={{
            __html: sanitize(translate('error.page.contact.no-email', translate('support.link'))),
          }}
        />
      )}
    </p>
  );
}
