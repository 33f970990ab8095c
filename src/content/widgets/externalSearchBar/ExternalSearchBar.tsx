/*
 * Draws a search form for another site and settles on submit who opens the results. Where the
 * form's own address, method and field name are enough, the browser sends it. Where `vel.native`
 * is set or the words belong at a marked place in the address, the handler builds the address and
 * passes it to openLink. Both ways start from the same cleaned address.
 */
import type { SubmitEvent } from 'react';
import { sanitizeURL } from '../../../core/dom/sanitize';
import { zarn } from '../../../core/registry/zarn';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { Icon } from '../../../toolkit/icons/Icon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { getAbsoluteURL } from '../../../toolkit/links/addresses';
import { openLink } from '../../../toolkit/links/openLink';
import { ContentWidget } from '../ContentWidget';
import './externalSearchBar.css';

/**
 * `param-placeholder` is the text within `url` that the words replace; `placeholder` is the hint
 * in the empty field.
 */
type Option = 'url' | 'method' | 'target' | 'param-name' | 'param-placeholder' | 'placeholder' | 'btn-text';

/** A field that searches another site. */
export class ExternalSearchBar extends ContentWidget<Option> {
  static readonly registryName = 'corvane.content.widgets.ExternalSearchBar';
  protected readonly kind = 'external-searchbar';

  protected _initUI(): void {
    // The fallbacks below use `||`, so an option stored as empty text counts as missing too.
    const { method, target, placeholder, 'param-name': name, 'btn-text': buttonText } = this.config;
    const label = i18n.get('SearchInput.search');
    this.draw(
      // biome-ignore lint/a11y/useSemanticElements: older browsers don't know the element `search`.
      <form
        className="input-group with-button"
        role="search"
        action={this.address}
        method={method || 'GET'}
        target={target || '_blank'}
        onSubmit={this.search}
      >
        <input
          className="external-searchbar-field"
          type="search"
          name={name || 'q'}
          placeholder={placeholder}
          aria-label={placeholder || label}
          pattern=".{1,}"
          required
        />
        <button
          className="external-searchbar-btn button"
          type="submit"
          title={buttonText || undefined}
          aria-label={buttonText ? undefined : label}
        >
          <Icon char={IconGlyph.search} className="search" />
          {buttonText && <span className="external-searchbar-btn-text">{buttonText}</span>}
        </button>
      </form>,
    );
  }

  private get address(): string {
    // A form with an empty action would submit to the page it stands on; a missing or refused
    // address therefore leads to a blank page.
    return sanitizeURL(this.config.url) || 'about:blank';
  }

  /** Opens the results; where the site takes a usual form, browsers send that themselves. */
  private readonly search = (event: SubmitEvent<HTMLFormElement>): void => {
    const { 'param-name': name, 'param-placeholder': place } = this.config;
    // Returning before preventDefault leaves the submission to the browser. Past this point the
    // results open as a plain address, so the form's method and target no longer count.
    if (!vel.native && !place) return;
    event.preventDefault();
    const field = event.currentTarget.querySelector('input');
    const words = encodeURIComponent(field?.value.trim() ?? '');
    // Spaces alone satisfy `required` but are trimmed to nothing; the submission is already
    // stopped, so nothing opens.
    if (!words) return;
    const separator = this.address.includes('?') ? '&' : '?';
    // Replacing by a text changes its first occurrence only: `/{q}?x={q}` with `ü` becomes
    // `/%C3%BC?x={q}`. Without a marked place, `a&b` is added as `?q=a%26b`, or with `&` if the
    // address has a query.
    const results = place
      ? this.address.replace(place, () => words)
      : `${this.address}${separator}${name || 'q'}=${words}`;
    openLink(null, getAbsoluteURL(results));
  };
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.ExternalSearchBar': typeof ExternalSearchBar;
  }
}
zarn.setModule(ExternalSearchBar.registryName, ExternalSearchBar);
