import { useTranslate } from '../../core/slots/i18nSlot';
import { buildFeedbackMailBody } from './buildFeedbackMailBody';
import type { Diagnostics } from './Diagnostics';

/** Begins a mail to the support that already tells about the app and the device; the frame of the page opens it. */
export function FeedbackMailLink(diagnostics: Diagnostics) {
  const translate = useTranslate();
  const support = translate('support.mailto');
  // Mail apps on that system read a plus sign as a space.
  const address = diagnostics.platform === 'android' ? support.replace('+', '%2B') : support;
  const subject = encodeURIComponent(translate('about.feedback.subject', translate('app.title')));
  const body = encodeURIComponent(buildFeedbackMailBody(diagnostics));
  return (
    <a
      className="item with-arrow clickable"
      href={`mailto:${address}?subject=${subject}&body=${body}`}
      target="_blank"
      rel="noopener noreferrer"
    >
      {translate('about.feedback')}
    </a>
  );
}
