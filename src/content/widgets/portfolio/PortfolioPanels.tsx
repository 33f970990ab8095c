import { sanitizeFlat, sanitizeURL } from '../../../core/dom/sanitize';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { Icon } from '../../../toolkit/icons/Icon';
import './portfolio.css';
import { type StoredPanel, wrapperClass } from './storedPanels';
import { type CropRectangle, urlTransform } from './urlTransform';

interface PortfolioPanelsProps {
  panels: StoredPanel[];
  isEditor?: boolean;
}

/** The cards of a portfolio; while the page is edited, their texts can be written in. */
export function PortfolioPanels({ panels, isEditor }: PortfolioPanelsProps) {
  return (
    <div className={wrapperClass}>
      {panels.map((panel, index) => {
        const link = sanitizeURL(panel.url);
        const content = <PanelContent panel={panel} isEditor={isEditor} isLink={Boolean(link)} />;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the cards never change their places.
          <div key={index} className="portfolio-panel" data-panel-link={link}>
            {link && !isEditor ? <a href={link}>{content}</a> : content}
          </div>
        );
      })}
    </div>
  );
}

interface PanelContentProps {
  panel: StoredPanel;
  isEditor?: boolean;
  isLink: boolean;
}

function PanelContent({ panel, isEditor, isLink }: PanelContentProps) {
  const translate = useTranslate();
  const { imageUrl, title, description } = panel;
  const crop = readCrop(panel);
  const source = imageUrl && crop ? urlTransform(crop, imageUrl) : imageUrl;
  const write = (part: 'title' | 'description', markup = '') => (
    <div
      {...{ [`data-panel-${part}`]: '' }}
      contentEditable={isEditor || undefined}
      data-placeholder={isEditor ? translate(`widgets.portfolio.placeholder-${part}`) : undefined}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned with the page that it is part of.
      dangerouslySetInnerHTML={{ __html: markup }}
    />
  );
  return (
    <>
      {source && (
        // The text of a link already says what its picture shows.
        <img src={source} alt={isLink ? '' : sanitizeFlat(title)} width={crop?.width} height={crop?.height} />
      )}
      <div className="portfolio-panel-text">
        {write('title', title)}
        {write('description', description)}
      </div>
      {isLink && <Icon name="down" />}
    </>
  );
}

/** The part of the picture that shows, if it is known. */
function readCrop({ cropInfo: { x, y, width, height } = {} }: StoredPanel): CropRectangle | undefined {
  const crop = { x: Number(x), y: Number(y), width: Number(width), height: Number(height) };
  return crop.x >= 0 && crop.y >= 0 && crop.width > 0 && crop.height > 0 ? crop : undefined;
}
