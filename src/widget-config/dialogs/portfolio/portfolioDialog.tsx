/*
 * Translates between stored portfolio panels and the rows of the form. On opening, texts edited on
 * the page are laid over the stored panels, and each becomes a row that carries its panel along.
 * On saving, the rows become panels again, and the carried panel supplies what the form doesn't
 * edit or what the user left alone. The rules ask for at least one panel, each with a title.
 */
import { array, object, string } from 'yup';
import type { Portfolio } from '../../../content/widgets/portfolio/Portfolio';
import { readEditedPanels, type StoredPanel } from '../../../content/widgets/portfolio/storedPanels';
import { toHref } from '../../../content/widgets/settings/linkTarget';
import { randomText } from '../../../core/util/randomText';
import { addressRule } from '../../frame/addressRule';
import { fromText, toText } from '../../frame/storedText';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { cropRule, toCropInfo } from '../uploads/cropInfo';
import { type PanelRow, PortfolioWidgetConfig } from './PortfolioWidgetConfig';

/**
 * The id is made anew at each opening and isn't stored; it only tells rows apart while they are
 * edited.
 */
const toRow = (stored: StoredPanel): PanelRow => ({
  id: randomText(21),
  title: toText(stored.title),
  url: stored.url,
  imageUrl: stored.imageUrl,
  cropInfo: toCropInfo(stored.cropInfo),
  stored,
});

function fromRow({ title, url, imageUrl, cropInfo, stored }: PanelRow): StoredPanel {
  // Stored crop numbers may be strings, so both sides are compared as parsed numbers: a stored
  // "10" equals 10 in the row. An untouched crop is then written back in its stored form, without
  // a needless change.
  const isUntouched =
    imageUrl === stored?.imageUrl &&
    JSON.stringify(cropInfo) === JSON.stringify(toCropInfo(stored?.cropInfo));
  // Without a crop this yields four "undefined" texts, which are used only if there is a crop.
  const [x, y, width, height] = [cropInfo?.x, cropInfo?.y, cropInfo?.width, cropInfo?.height].map(String);
  return {
    title: fromText(title, stored?.title),
    description: stored?.description,
    url: toHref(url, stored?.url) || undefined,
    imageUrl,
    cropInfo: isUntouched ? stored?.cropInfo : cropInfo ? { x, y, width, height } : undefined,
  };
}

/** Sets up cards with a picture each; their descriptions are written on the page. */
export const portfolioDialog: WidgetDialog<{ panels: PanelRow[] }, ValuesOf<typeof Portfolio>> = {
  heading: 'Portfolio widget',
  width: 650,
  messages: {
    'Portfolio widget': 'widgets.config.portfolio.heading',
    Items: 'widgets.config.portfolio.items',
    'Add item': 'widgets.config.portfolio.items.add-item',
    'Add image': 'widgets.config.portfolio.image.add-image',
    'Panel title': 'widgets.config.portfolio.panel-title.placeholder',
    'https://www.company.com': 'widgets.config.portfolio.url.placeholder',
    Url: 'widgets.config.portfolio.url',
    'You have to add at least one panel': 'widgets.config.portfolio.errors.min-panels',
  },

  toForm(values, wrapperMarkup) {
    // A new widget starts with three empty rows.
    if (!values) return { panels: Array.from({ length: 3 }, () => ({ id: randomText(21) })) };
    // What was written on the cards since they were stored.
    const edited = readEditedPanels(wrapperMarkup);
    // Page texts belong to panels by position. An emptied text still wins, as ?? falls back only
    // on null or undefined. The merged description reaches the saved panel through the row's
    // stored panel.
    const panels = (values.panels ?? []).map((panel, index) => ({
      ...panel,
      title: edited[index]?.title ?? panel.title,
      description: edited[index]?.description ?? panel.description,
    }));
    return { panels: panels.map(toRow) };
  },

  fromForm: ({ panels }) => ({ panels: panels.map(fromRow) }),

  getRules: (translate) => ({
    panels: array()
      .of(
        object({
          title: string().required().label(translate('Panel title')),
          url: addressRule(translate, (row: PanelRow) => row.stored?.url),
          cropInfo: cropRule(),
        }),
      )
      .min(1, translate('You have to add at least one panel')),
  }),

  Fields: PortfolioWidgetConfig,
};
