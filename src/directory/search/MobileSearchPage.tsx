/*
 * Puts a search field into the header of a page and the matching results into its body. The two
 * are rendered apart from each other, so they meet in the store: the field writes the query there,
 * and the body reads it. An empty query shows an invitation instead of results. The page builds
 * the field before the rest of its interface and has to unmount it itself.
 */
import { useEffect } from 'react';
import { blur } from '../../core/dom/blur';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { AppStore } from '../../core/store/AppStore';
import { selectSearchQuery, setSearchQuery } from '../../core/store/searchQuerySlice';
import { useAppStore } from '../../core/store/useAppStore';
import { i18n } from '../../core/texts/i18n';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { SearchInput } from '../../toolkit/search/SearchInput';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { DefaultSearchResults } from './DefaultSearchResults';
import { SearchInvitation } from './SearchResultsBlankPage';
import './searchResultsPage.css';

/**
 * Trimming means that a text of nothing but spaces counts as empty and brings back the invitation,
 * while " ada " searches for "ada".
 */
const search = (text: string) => AppStore.dispatch(setSearchQuery(text.trim()));

function SearchHeaderInput() {
  const translate = useTranslate();
  return (
    <SearchInput
      id="app-search-input"
      placeholder={translate('search.placeholder', translate('app.title'))}
      height={32}
      enableDebounce
      onQuery={search}
      onClear={() => search('')}
      // The results are there already; this closes the soft keyboard over them.
      onEnter={blur}
    />
  );
}

function SearchResultsContainer() {
  const term = useAppStore(selectSearchQuery);
  // Empties the query when the results unmount. It lives in the store and would otherwise outlast
  // the page, so the next visit would begin with the old search.
  useEffect(() => () => void search(''), []);
  return term ? <DefaultSearchResults query={term} /> : <SearchInvitation />;
}

/** Search on phones: the field is the page's header, and the results follow what is typed. */
export class MobileSearchPage extends ComponentPage {
  protected override readonly titleKey = 'search.title';
  /**
   * Created with the page, so that the header can take it as its title whether or not the input
   * has been rendered into it.
   */
  private readonly field = domUtil.createEl('div');

  constructor() {
    super('search-page-mobile');
  }

  /** Pages that are opened from here come up over the results. */
  override get classNames() {
    return 'search-widget';
  }

  protected override getIsOverlay() {
    return true;
  }

  protected override getHeader(): HeaderOptions {
    const { isAndroid } = appEnvironment;
    // Android has a back button; elsewhere it is a cancel button, placed on the right in the
    // compact layout. Both close the page.
    const type = isAndroid ? 'back' : vel.compact ? 'right custom' : 'custom';
    const text = i18n.get(isAndroid ? 'back' : 'Search.cancel');
    return {
      type: 'search-header',
      title: { dom: this.field },
      buttons: [{ type, text, action: (event) => this._onClose(event) }],
      asOverlay: true,
      bypassComponents: true,
    };
  }

  override initUI() {
    // The input has to be rendered before it can be looked up as the element to focus.
    renderThemed(this.field, <SearchHeaderInput />);
    this.elementToFocus = this.field.querySelector('input');
    const widget = super.initUI();
    // Touching the results takes the focus from the field, which puts the soft keyboard away. The
    // listener is passive because it never holds up scrolling.
    this.scroller?.addEventListener('touchstart', blur, { passive: true });
    return widget;
  }

  override async show(data?: PageData | null) {
    await super.show(data);
    // Comes after the page is shown, and without scrolling, so that the focus doesn't shift the
    // layout.
    this.elementToFocus?.focus({ preventScroll: true });
  }

  override render() {
    return <SearchResultsContainer />;
  }

  override dispose() {
    // The header's input was rendered separately in initUI, so it is unmounted separately too.
    unmountNode(this.field);
    super.dispose();
  }
}

/**
 * Makes the page known to the registry's types under its name.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    MobileSearchPage: typeof MobileSearchPage;
  }
}
