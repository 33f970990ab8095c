import { FullscreenPreviewWrapper } from '../../content/FullscreenPreviewWrapper';
import { RichText } from '../../content/richText/RichText';
import { sanitize } from '../../core/dom/sanitize';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { StopNavigationError } from '../../core/navigation/PageObject';
import type { LegalItem } from '../../core/records/branch';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { goHome } from '../../toolkit/pages/goHome';
import './legalPage.css';

interface LegalData extends PageData {
  documentSlug?: string;
}

function findDocument(slug = ''): LegalItem | undefined {
  const documents = authMgr.getBranchLegalDocuments() ?? {};
  return Object.hasOwn(documents, slug) ? documents[slug] : undefined;
}

/** One of the branch's legal documents; a link to another one replaces it. */
class LegalPage extends ComponentPage {
  private text?: { title: string; content?: string } | null;

  /** Leads home from an address that names no document. */
  beforeShow(data?: LegalData | null): void {
    if (findDocument(data?.documentSlug)) return;
    // A start that finds no page goes home by itself.
    if (navigationMgr.getPage()) goHome();
    throw new StopNavigationError();
  }

  override async show(data?: LegalData | null): Promise<void> {
    this.text = i18n.getContent(findDocument(data?.documentSlug)?.localization);
    this.title = sanitize(this.text?.title, 'flat') || i18n.get('legal.title');
    // Where it lies below another page, it has to come to the top.
    if (!this.widget || navigationMgr.getPage() !== this) return super.show(data);
    this.updateHeader();
    this.renderTree();
    scrollToTop(this.isOverlay ? this.scroller : null);
    await navigationMgr.show(this);
  }

  override render() {
    return (
      <FullscreenPreviewWrapper>
        <RichText content={this.text?.content} />
      </FullscreenPreviewWrapper>
    );
  }
}

export const legalPage = new LegalPage('legal');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.legal': LegalPage;
  }
}
zarn.deploy('vel.ui.legal', () => legalPage);
