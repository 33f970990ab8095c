/*
 * Chooses what stands on the page for a search term: tabs, a plain list of results or an
 * invitation. The constructor trims the term once, and rendering relies on that to tell an empty
 * search from a real one. The mobile flag decides about the overlay, the header's title and
 * whether tabs are possible.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { OnDemand } from '../../shell/routed/OnDemand';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { DefaultSearchResults } from './DefaultSearchResults';
import { SearchInvitation } from './SearchResultsBlankPage';
import './searchResultsPage.css';

/** All that was found for a term. */
export class SearchResultsPage extends ComponentPage {
  protected override readonly titleKey = 'search.results';
  private readonly query: string;

  constructor({ query }: { query: string }) {
    super('search-results');
    this.query = query.trim();
  }

  /** Pages that are opened from here come up over the results. */
  override get classNames() {
    return 'search-widget';
  }

  protected override getIsOverlay() {
    return vel.mobile;
  }

  /** On desktops, the results begin with what was searched. */
  protected override getHeader(usual: HeaderOptions) {
    return vel.mobile ? usual : { ...usual, title: null };
  }

  override async show(data?: PageData | null) {
    // The focus moves only once the base class has finished showing the page, and not at all if
    // that fails.
    await super.show(data);
    a11yUtil.focusHeader(this.header);
  }

  override render() {
    const { query } = this;
    const hasTabs = !vel.mobile && featureFlags.has('search_results_content_tabs_view');
    // Tabs win even over an empty query; their view then searches only if a term was noted before.
    if (hasTabs) return <OnDemand name="SearchResultsTabsView" props={{ query }} />;
    return query ? <DefaultSearchResults query={query} /> : <SearchInvitation />;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SearchResultsPage: typeof SearchResultsPage;
  }
}
