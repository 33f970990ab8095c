/*
 * Turns the values of a note into stored markup, reads them back, and draws them. getCode writes
 * the title as an h1 followed by the text, and getValues takes the same structure apart again, so
 * the two must change together. _initUI draws what getValues returns, and InfoboxView cleans the
 * text at that point. Importing the module registers the class.
 */
import { encodeHTML } from '../../../core/dom/htmlText';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { sanitize } from '../../../core/dom/sanitize';
import { zarn } from '../../../core/registry/zarn';
import { i18n } from '../../../core/texts/i18n';
import { Icon } from '../../../toolkit/icons/Icon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import './infobox.css';

interface InfoboxValues extends WidgetValues {
  type?: string;
  title?: string;
  /** Paragraphs, as markup. */
  text?: string;
}

/**
 * The keys are the stored types; they also end up in the keys of the label texts and in the class
 * names of the icon.
 */
const glyphs = { info: IconGlyph.info, warning: IconGlyph.attention, idea: IconGlyph.light };
/**
 * Missing and unknown types fall back to info. Object.hasOwn matters here: with the in operator, a
 * type such as "toString" would be found on the prototype and taken for a kind.
 */
const toKind = (type = '') => (Object.hasOwn(glyphs, type) ? (type as keyof typeof glyphs) : 'info');

const stem = 'ui-commons__infobox-widget';

function InfoboxView({ type, title, text }: InfoboxValues) {
  const kind = toKind(type);
  return (
    <div className={stem} data-type={kind}>
      <Icon
        char={glyphs[kind]}
        label={i18n.get(`widgets.config.infobox.type.value.${kind}`)}
        className={`${stem}__icon-${kind}`}
      />
      {title && <p className={`${stem}__title`}>{title}</p>}
      {text && (
        // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned here.
        <div className={`${stem}__content`} dangerouslySetInnerHTML={{ __html: sanitize(text) }} />
      )}
    </div>
  );
}

/** A note that stands out: an information, a warning or an idea. */
export class Infobox extends ContentWidget<'type'> {
  static readonly registryName = 'corvane.content.widgets.Infobox';
  protected readonly kind = 'infobox';

  /**
   * A note stands on a card unless onCard is given as false, since the default replaces undefined
   * alone.
   */
  static getCode({ type, title, text = '', onCard = true, ...values }: InfoboxValues): string {
    // The title is plain text and gets encoded, so "A & B" is stored as <h1>A &amp; B</h1>,
    // whereas the text is markup already and is appended as it is.
    const heading = title ? `<h1>${encodeHTML(title)}</h1>` : '';
    return writeStoredWidget(Infobox.registryName, { ...values, onCard }, { type }, heading + text);
  }

  protected override getValues(): InfoboxValues {
    const stored = parseMarkup(this.config.innerHTML ?? '');
    // Takes just the paragraphs at the top level, which keeps the h1 of the title out of the text.
    const paragraphs = [...stored.querySelectorAll(':scope > p')];
    return {
      type: this.config.type,
      title: stored.querySelector('h1')?.textContent ?? '',
      text: paragraphs.map(({ outerHTML }) => outerHTML).join('\n'),
    };
  }

  protected _initUI(): void {
    this.draw(<InfoboxView {...this.getValues()} />);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Infobox': typeof Infobox;
  }
}
zarn.setModule(Infobox.registryName, Infobox);
