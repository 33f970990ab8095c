import type { CSSProperties } from 'react';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { sanitize, sanitizeURL } from '../../../core/dom/sanitize';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { readColour } from '../settings/readColour';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import './button.css';

interface ButtonValues extends WidgetValues {
  /** Markup. */
  label?: string;
  href?: string;
  /** Without colours of its own, the button has those of the branch. */
  bgColor?: string;
  textColor?: string;
}

function ButtonWidgetView({ label, href, bgColor, textColor }: ButtonValues) {
  const colours = { '--button': bgColor, '--on-button': textColor } as CSSProperties;
  return (
    <a
      className="ui-commons__button-widget button"
      href={sanitizeURL(href) || undefined}
      style={colours}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned here.
      dangerouslySetInnerHTML={{ __html: sanitize(label) }}
    />
  );
}

/** A link that stands out: to a page, an outside address, a mail or a telephone. */
export class Button extends ContentWidget<'href' | 'bg-color' | 'text-color'> {
  static readonly registryName = 'corvane.content.widgets.Button';
  protected readonly kind = 'button';

  static getCode({ label, href, bgColor, textColor, ...values }: ButtonValues, wrapperMarkup = ''): string {
    // Editors align the button by the style of what surrounds it.
    const style = parseMarkup(wrapperMarkup).querySelector('.button-wrapper')?.getAttribute('style');
    const attributes = { ...values.attributes, style: style ?? undefined };
    const options = { href, 'bg-color': bgColor, 'text-color': textColor };
    return writeStoredWidget(Button.registryName, { ...values, attributes }, options, label);
  }

  override getWrapperAttributes(stored: { title?: string; onCard?: boolean }): Record<string, string> {
    const { style } = this.config.attributes ?? {};
    return { ...super.getWrapperAttributes(stored), ...(style && { style }) };
  }

  protected override getValues(): ButtonValues {
    const { innerHTML, href, 'bg-color': bgColor, 'text-color': textColor } = this.config;
    return { label: innerHTML, href, bgColor, textColor };
  }

  protected _initUI(): void {
    const values = this.getValues();
    if (values.bgColor && !readColour(values.bgColor)) throw new Error(`"${values.bgColor}" is no colour`);
    // While its page is edited, the button leads nowhere.
    this.draw(<ButtonWidgetView {...values} href={this.config.isEditor ? undefined : values.href} />);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Button': typeof Button;
  }
}
zarn.setModule(Button.registryName, Button);
