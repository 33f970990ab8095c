/*
 * Lets a writer enter the address of a web page, previews what is found there and passes its texts
 * on as a post. The form looks up each valid address and reports the page through onUpdate, while
 * updateSubmitButton follows whether a page is on show. NewsImport puts the form into a dialog,
 * keeps the last page and hands it over when the writer confirms.
 */
import { useEffect, useRef, useState } from 'react';
import { decodeHTML } from '../../core/dom/htmlText';
import { sanitizeURL } from '../../core/dom/sanitize';
import { unmountNode } from '../../core/dom/unmountNode';
import { zarn } from '../../core/registry/zarn';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { Loader } from '../../toolkit/loader/Loader';
import { isURL } from '../../toolkit/text/addresses';
import { limitStringLength } from '../../toolkit/text/limitStringLength';
import { stripTags } from '../../toolkit/text/plainText';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { EmbedData } from './EmbedData';
import './newsImport.css';

const PAUSE_MS = 350;

/**
 * React escapes text itself, so entities would show literally if they were not decoded first.
 * Without a teaser the content stands in, stripped of its tags.
 */
function EmbedPreview({ extract }: { extract: EmbedData }) {
  const [image] = extract.images;
  return (
    <div className="embed-preview">
      {image && <img src={sanitizeURL(image.url)} alt={image.caption ?? ''} />}
      <div>
        <b>{limitStringLength(decodeHTML(extract.title), 80)}</b>
        <p>{limitStringLength(decodeHTML(extract.teaser || stripTags(extract.content)), 150)}</p>
      </div>
    </div>
  );
}

interface NewsImportFormProps {
  onUpdate: (extract: EmbedData) => void;
  updateSubmitButton: (isEnabled: boolean) => void;
  /** Asks for each address at once. */
  skipDebounce?: boolean;
}

/** Asks for the address of a web page and shows what is found there. */
export function NewsImportForm({ onUpdate, updateSubmitButton, skipDebounce }: NewsImportFormProps) {
  const translate = useTranslate();
  const [address, setAddress] = useState('');
  const [found, setFound] = useState<EmbedData | 'loading' | 'failed'>();
  const extract = found instanceof EmbedData ? found : undefined;
  const lastRequest = useRef(0);

  useEffect(() => {
    // Something that is no address yet clears the preview, but an error stays until the next
    // lookup starts.
    if (!isURL(address)) return setFound((before) => (before === 'failed' ? before : undefined));
    // What is shown always belongs to the address in the field.
    setFound('loading');
    const request = new AbortController();
    const load = async () => {
      // Stamped again here, so the pause is measured from the real start of a delayed lookup.
      lastRequest.current = Date.now();
      const page = await EmbedData.from(address, request.signal).catch(() => undefined);
      // The catch above turns an abort into a missing page, too. Without this check a former
      // address could show an error or its page under the present one.
      if (request.signal.aborted) return;
      setFound(page ?? 'failed');
      if (page) onUpdate(page);
    };
    // The first address is looked up at once, later ones when the writer pauses.
    const isFirst = skipDebounce || Date.now() - lastRequest.current > PAUSE_MS;
    // With a first address at 1000 ms the lookup starts at once. A change at 1200 comes only 200
    // ms later and waits until 1550; one at 2000 is 450 ms after that and starts at once again.
    lastRequest.current = Date.now();
    const timer = setTimeout(load, isFirst ? 0 : PAUSE_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [address, onUpdate, skipDebounce]);
  useEffect(() => updateSubmitButton(Boolean(extract)), [extract, updateSubmitButton]);

  return (
    <>
      <p>{translate('NewsImport.dialog.description')}</p>
      <form className="news-import" onSubmit={(event) => event.preventDefault()}>
        <div className="input-group">
          <input
            type="url"
            placeholder={translate('NewsImport.dialog.placeholder')}
            aria-label={translate('NewsImport.dialog.label')}
            onChange={({ target }) => setAddress(target.value.trim())}
          />
        </div>
        {found === 'loading' && <Loader asRelative />}
        {found === 'failed' && <FormErrorText>{translate('NewsImport.error.invalid-url')}</FormErrorText>}
        {extract && <EmbedPreview extract={extract} />}
      </form>
    </>
  );
}

/** Asks for a web page whose texts become those of a post. The dialog opens when it is created. */
export class NewsImport {
  /**
   * Stays set when the address changes; the disabled button holds it back until another page is
   * found.
   */
  private extract?: EmbedData;
  private readonly container = document.createElement('div');
  private readonly dialog: Dialog;

  constructor(private readonly onDone: (post: ReturnType<EmbedData['toPost']>) => void) {
    this.dialog = new Dialog(
      {
        type: 'confirm',
        cssClass: 'news-import',
        headline: i18n.get('NewsImport.dialog.title'),
        content: this.container,
        cancelButtonText: i18n.get('cancel'),
        okButtonText: i18n.get('NewsImport.dialog.submit'),
        okButtonClass: 'positive',
        // Unmounting runs the form's cleanup, which stops a waiting or running lookup.
        onHide: () => unmountNode(this.container),
      },
      () => this.extract && this.onDone(this.extract.toPost()),
    );
    // The dialog must exist by now: the form's first effect calls enableSubmitButton, which reads
    // it, and so disables the button until a page is found.
    renderThemed(
      this.container,
      <NewsImportForm onUpdate={this.keep} updateSubmitButton={this.enableSubmitButton} />,
    );
  }

  /**
   * Both callbacks are fields that keep their identity. They are dependencies of the form's
   * effects, and a new onUpdate on each render would start the lookup again.
   */
  private readonly keep = (extract: EmbedData): void => {
    this.extract = extract;
  };

  private readonly enableSubmitButton = (isEnabled: boolean): void => {
    const button = this.dialog.widget.querySelector('.ok-button');
    button?.toggleAttribute('disabled', !isEnabled);
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    NewsImport: typeof NewsImport;
  }
}
zarn.setModule('NewsImport', NewsImport);
