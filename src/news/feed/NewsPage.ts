import type { PageObject } from '../../core/navigation/PageObject';
import type { FeedType } from '../../core/records/menu';

/** What the header of a news page needs to know of its page. */
export interface NewsPage extends PageObject {
  menuItemID: string;
  headerTitle: string;
  feedType?: FeedType;
  /** False while the page is shown as an overlay. */
  renderAsPage: boolean;
  switchType: (type?: FeedType) => void;
}
