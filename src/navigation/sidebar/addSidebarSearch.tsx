/*
 * Mounts a read-only search field in the sidebar, which takes no text but leads to the search page
 * by click or Enter. The wrapper is also published globally, together with its own way to be
 * removed.
 */
import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { SearchInput } from '../../toolkit/search/SearchInput';

const openSearch = () => navigationMgr.goTo('/search-mobile');

/** Looks like the field of the page that it opens. */
function SidebarSearch() {
  const translate = useTranslate();
  return (
    <SearchInput
      placeholder={translate('search.placeholder', translate('app.title'))}
      height={32}
      readOnly
      aria-haspopup="dialog"
      onClick={openSearch}
      onEnter={openSearch}
    />
  );
}

/** Puts the way to the search into the phone's sidebar. */
export function addSidebarSearch(sidebar: HTMLElement): void {
  const wrapper = domUtil.createEl('div', 'search-wrapper', null, null, sidebar);
  renderInto(wrapper, <SidebarSearch />);
  const dispose = () => {
    // The React tree ends first, while its container is still in place.
    unmountNode(wrapper);
    wrapper.remove();
  };
  // The method is added to the element itself, so one global value serves as both the element and
  // its removal.
  vel._globalSearch = Object.assign(wrapper, { dispose });
}
