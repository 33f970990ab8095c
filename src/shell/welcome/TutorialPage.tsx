/*
 * Lays out one tutorial page from its texts and its picture, and picks a substitute where one is
 * missing. Both texts pass through `sanitize` before they are shown, the headline in its `flat`
 * form.
 */
import { sanitize } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { cssURL } from '../../toolkit/theme/css';
import { OnDemand } from '../routed/OnDemand';
import type { TutorialText } from './getTutorialParts';
import { PhoneDrawing } from './PhoneDrawing';

interface TutorialPageProps {
  part: TutorialText;
  isFirst: boolean;
}

/** A page of the tutorial: a picture, a headline and what there is to say. */
export function TutorialPage({ part, isFirst }: TutorialPageProps) {
  const translate = useTranslate();
  const { title, content, image } = part;
  // A gap anywhere on the way to the address gives `undefined`; then the first page gets the drawn
  // phone, and later pages start with their headline.
  const picture = image?.[vel.compact ? 'compact_first' : 'wide_first']?.url;
  const text = sanitize(content || translate('welcome.firstPage.content'));
  return (
    <>
      {picture && <figure className="header-image" style={{ backgroundImage: cssURL(picture) }} />}
      {!picture && isFirst && <PhoneDrawing />}
      <div className="body">
        {title && <h2 className="body-headline bold">{sanitize(title, 'flat')}</h2>}
        <div className="body-content">
          <OnDemand
            name="FullscreenPreviewWrapper"
            props={{ children: <OnDemand name="RichText" props={{ content: text }} /> }}
          />
        </div>
      </div>
    </>
  );
}
