import { sanitizeFlat, sanitizeURL } from '../../../core/dom/sanitize';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { Icon } from '../../../toolkit/icons/Icon';
import './portfolio.css';
import { type StoredPanel, wrapperClass } from './storedPanels';
import { type CropRectangle, urlTransform } from './urlTransform';

/** The branch's own styles know the parts of a card by these names. */
const panelClass = 'ui-commons__portfolio-widget__panel-';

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
        const isLink = Boolean(link) && !isEditor;
        const content = <PanelContent {...{ panel, isEditor, isLink }} />;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the cards never change their places.
          <div key={index} className={`${panelClass}wrapper`} data-panel-link={link}>
            {isLink ? (
              <a href={link} className={`${panelClass}link`}>
                {content}
              </a>
            ) : (
              content
            )}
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
      className={panelClass + (isEditor ? `editable-${part}` : part)}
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
        <img
          src={source}
          alt={isLink ? '' : sanitizeFlat(title)}
          width={crop?.width}
          height={crop?.height}
          className={`${panelClass}image`}
        />
      )}
      <div className={`${panelClass}text-wrapper`}>
        {write('title', title)}
        {write('description', description)}
      </div>
      {isLink && <Icon name="down" className={`${panelClass}chevron-icon`} />}
    </>
  );
}

/** The part of the picture that shows, if it is known. */
function readCrop({ cropInfo: { x, y, width, height } = {} }: StoredPanel): CropRectangle | undefined {
  const crop = { x: Number(x), y: Number(y), width: Number(width), height: Number(height) };
  return crop.x >= 0 && crop.y >= 0 && crop.width > 0 && crop.height > 0 ? crop : undefined;
}
