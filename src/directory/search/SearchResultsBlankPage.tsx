/*
 * Fills the space of a search view that has no rows: one frame with an icon, a heading and a line
 * of text, and two wrappers that give it translated wording. The wrapper for a fruitless search
 * passes its children on, so callers can put further actions below the text. A separate link takes
 * the same term to the office address from the environment, and renders nothing unless its
 * conditions hold.
 */
import type { ReactNode } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../../toolkit/buttons/Button';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import './searchResultsBlankPage.css';

interface SearchResultsBlankPageProps {
  title: string;
  subtitle: string;
  children?: ReactNode;
}

/** Stands where results would. */
export function SearchResultsBlankPage({ title, subtitle, children }: SearchResultsBlankPageProps) {
  return (
    <div className="search-blank-page">
      <Icon name="search" />
      <h2>{title}</h2>
      <p>{subtitle}</p>
      {children}
    </div>
  );
}

/** Says what can be found, while there is no term. */
export function SearchInvitation() {
  const translate = useTranslate();
  return (
    <SearchResultsBlankPage
      title={translate('search.empty-state-title')}
      subtitle={translate('search.empty-state-subtitle')}
    />
  );
}

/** Says that nothing was found for the term. */
export function SearchNoResultsPage({ term, children }: { term: string; children?: ReactNode }) {
  const translate = useTranslate();
  return (
    <SearchResultsBlankPage
      title={translate('search.not-found-title')}
      subtitle={translate('search.not-found-subtitle', term)}
    >
      {children}
    </SearchResultsBlankPage>
  );
}

/** Goes on searching in the company's office suite, where the branch has one. */
export function O365SearchButton({ term }: { term: string }) {
  const translate = useTranslate();
  const { office } = appEnvironment.system.webURLs;
  // Blanks alone trim to an empty text, which counts as false here; the address below still gets
  // the term untrimmed.
  const isShown = !vel.mobile && !vel.isPublic && term.trim();
  if (!isShown || !office || !featureFlags.has('o365_search_button')) return null;
  // The leading slash replaces any path that the office address has, so only its origin stays.
  const address = new URL('/search', office);
  // Encoding keeps signs such as & inside q: R&D becomes R%26D, while a bare & would end the value
  // after R.
  address.search = `?auth=2&q=${encodeURIComponent(term)}`;
  return (
    <Button
      as="a"
      href={address.href}
      target="_blank"
      rel="noreferrer"
      char={IconGlyph.search}
      text={translate('search.o365button.text')}
    />
  );
}
