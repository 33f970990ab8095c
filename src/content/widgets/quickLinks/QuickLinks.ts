/*
 * Stores and shows a list of links, as a plain list or as tiles. Storing writes new links if it is
 * given some and otherwise carries over the markup found in the editor. For readers, the stored
 * markup is put into the element first, then its links and icons are adjusted, and at last it gets
 * layout classes and tile colours. The editor shows the stored form and gets the layout classes
 * only.
 */
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { featureFlags } from '../../../core/environment/featureFlags';
import { zarn } from '../../../core/registry/zarn';
import { sanitizeLinkElAttributes } from '../../../toolkit/links/sanitizeLinkElAttributes';
import { ContentWidget } from '../ContentWidget';
import { showStoredForm } from '../editor/showStoredForm';
import { hasCurrentDesign } from '../settings/hasCurrentDesign';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import './linkList.css';
import './linkTiles.css';
import './quickLinks.css';
import { type QuickLink, writeLink } from './storedLinks';

interface QuickLinksValues extends WidgetValues {
  /** "list"; everything else shows tiles. */
  type?: string;
  tileBgColor?: string;
  tileTextColor?: string;
  design?: string;
  /** Given for new widgets only. */
  secondaryColumnMode?: boolean;
  /** Without them, the stored ones stay. */
  links?: QuickLink[];
}

type Option = 'type' | 'direction' | 'secondary-column-mode' | 'tile-bg-color' | 'tile-text-color' | 'design';

/** How tiles are laid out, by their number; all others stand in rows of four. */
const TILE_LAYOUT: Record<number, string> = { 1: '1', 2: '2', 3: '3', 5: '5', 6: '3', 7: '7', 9: '3' };

/** Links with an icon each, in a list or as coloured tiles. */
export class QuickLinks extends ContentWidget<Option> {
  static readonly registryName = 'corvane.content.widgets.QuickLinks';
  protected readonly kind = 'quick-links';

  /**
   * An undefined secondaryColumnMode leaves its key out altogether. A given onCard wins; without
   * one, lists get true and tiles undefined.
   */
  static getCode(values: QuickLinksValues, wrapperMarkup = ''): string {
    const { type, tileBgColor, tileTextColor, design, secondaryColumnMode, links, ...common } = values;
    // Searched for even when links are given, but used only without them. If there is neither, the
    // content is undefined.
    const stored = parseMarkup(wrapperMarkup).querySelector('[data-widget-type="QuickLinks"]');
    return writeStoredWidget(
      QuickLinks.registryName,
      { ...common, onCard: common.onCard ?? (type === 'list' || undefined) },
      {
        ...(secondaryColumnMode !== undefined && { 'secondary-column-mode': secondaryColumnMode }),
        design,
        type,
        'tile-bg-color': tileBgColor,
        'tile-text-color': tileTextColor,
      },
      links ? `<ul>${links.map(writeLink).join('')}</ul>` : stored?.innerHTML,
    );
  }

  protected override get menu() {
    return hasCurrentDesign(this.config) ? ('vertical' as const) : undefined;
  }

  /**
   * Links are not among the values, so storing these alone keeps the list from the wrapper markup.
   */
  protected override getValues(): QuickLinksValues {
    return {
      type: this.config.type,
      tileBgColor: this.config['tile-bg-color'],
      tileTextColor: this.config['tile-text-color'],
      design: this.config.design,
    };
  }

  protected _initUI(root: HTMLElement): void {
    const { isEditor, innerHTML = '', design } = this.config;
    if (isEditor) {
      const stored = showStoredForm(root, 'QuickLinks', this.config);
      // What this changes on the element is never stored, only its content is.
      if (stored) this.arrange(stored);
      return;
    }
    root.innerHTML = innerHTML;
    // The child selectors match at each depth, so links in a list within a tile open in a new tab
    // as well.
    for (const link of root.querySelectorAll<HTMLAnchorElement>('ul > li > a')) {
      link.target = '_blank';
      link.classList.add('clickable');
      sanitizeLinkElAttributes(link);
    }
    // An icon is a character of an icon font, such as 'h', which a screen reader would otherwise
    // read out as a letter.
    for (const icon of root.querySelectorAll('ul > li > .icon')) icon.setAttribute('aria-hidden', 'true');
    root.classList.toggle('design-2', design === '2');
    // For lists, arrange returns an empty array, so the tile colours are never applied to them.
    for (const { style } of this.arrange(root)) {
      // Older tiles have colours of their own.
      style.backgroundColor ||= this.config['tile-bg-color'] ?? '';
      // Assigns only where the item has no inline colour: with 'blue' configured, a tile stored in
      // red stays red and one without a colour turns blue.
      style.color ||= this.config['tile-text-color'] ?? '';
    }
  }

  /** Lays the links out as a list or as tiles; returns the tiles. */
  private arrange(root: HTMLElement): HTMLElement[] {
    // Only 'list' leads here; an undefined or unknown type is laid out as tiles.
    if (this.config.type === 'list') {
      const isHorizontal = this.config.direction === 'horizontal';
      root.classList.add('type-list', isHorizontal ? 'direction-horizontal' : 'direction-vertical');
      return [];
    }
    // Matches items of nested lists too, which the filter below takes out. Four tiles, one of them
    // with an inner item, are five matches but count as four.
    const items = root.querySelectorAll<HTMLElement>('ul > li');
    // Lists within a tile are part of it.
    const tiles = [...items].filter((item) => !item.parentElement?.closest('li'));
    // Six tiles get layout 3; numbers without an entry, such as 8, 10 or 0, get layout 4.
    const layout = TILE_LAYOUT[tiles.length] ?? '4';
    root.classList.add('type-tiles', `tile-layout-${layout}`, `items-${tiles.length}`);
    const isForbidden = featureFlags.has('quicklinks_secondary_column_mode_forbidden');
    // Options are stored as text, so only the string 'true' turns this on, and the feature flag
    // overrules it.
    const fitsColumns = this.config['secondary-column-mode'] === 'true' && !isForbidden;
    root.classList.toggle('secondary-column-mode', fitsColumns);
    return tiles;
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.QuickLinks': typeof QuickLinks;
  }
}
// Runs on import, so importing this module is enough to register the widget under its name.
zarn.setModule(QuickLinks.registryName, QuickLinks);
