/*
 * Builds a search field in one of two shapes: a form, on request inside a header with a cancel
 * button, or the plain field of the administration with a separate toggle button. The constructor
 * puts the parts together once and picks as `widget` the outermost element. After that, `show` and
 * `hide` switch `_isActive`, on which the owner's callbacks for cancelling, clearing and
 * submitting depend. The text is emptied through `setTerm`, which keeps `term`, the field and its
 * styling in step.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { StatusBarStyle } from '../../core/environment/StatusBarStyle';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { debounce } from '../../core/util/common';
import { Header } from '../header/Header';
import { createIcon } from '../icons/createIcon';
import { IconGlyph } from '../icons/IconGlyph';
import { resetStatusBarStyle, setStatusBarStyle } from '../theme/statusBar';
import { delayedFocus } from '../ui/inputs';
import './searchInput.css';
import './searchBox.css';

const { createEl } = domUtil;

/** Time in which an overlay or a header moves in. */
const MOVING_MS = 350;

export interface SearchBoxOptions {
  /** Puts the field into a header with a way back. */
  framed?: boolean;
  /** The header has the branch's colour. */
  colored?: boolean;
  i18n?: { placeholder?: string; cancel?: string };
  /** `cancel` leaves the box open. */
  preventAutoHide?: boolean;
  /** Sending the form calls `submitFn`. */
  renderAsForm?: boolean;
  activeByDefault?: boolean;
  term?: string;
  skipFocus?: boolean;
  cancelFn?: () => void;
  clearFn?: () => void;
  /**
   * Called by `toggle` alone, after the switch; direct calls of `show`, `hide` or `cancel` don't
   * report here.
   */
  toggleFn?: (isActive: boolean) => void;
  submitFn?: (term: string) => void;
}

/** A search field of hand-built pages, which can be shown and hidden. What comes of the text is up to its subclasses. */
export abstract class SearchBox<Options extends SearchBoxOptions = SearchBoxOptions> {
  _isActive = false;
  /**
   * Set from the options and by `setTerm`; typing changes `input.value` but not this.
   */
  term: string;
  readonly content = createEl('div');
  readonly input: HTMLInputElement;
  readonly clearBtn: HTMLButtonElement;
  /** What the owner places. */
  readonly widget: HTMLElement;
  readonly form?: HTMLFormElement;
  /** Shows and hides the field in the administration. */
  readonly toggleButton?: HTMLButtonElement;
  protected readonly _headerRef?: Header;
  /**
   * Whether the box is active is checked when the delayed call runs, so hiding it within the 200
   * ms drops the search. The text, too, is read at that moment.
   */
  private readonly sendTerm = debounce(
    () => this._isActive && this.options.submitFn?.(this.input.value),
    200,
  );

  constructor(
    protected readonly options: Options,
    isAdmin: boolean,
  ) {
    this.term = options.term ?? '';
    const placeholder = options.i18n?.placeholder ?? i18n.get('Search.placeholder');
    this.input = createEl('input', null, null, { placeholder, 'aria-label': placeholder });
    this.input.value = this.term;
    this.clearBtn = element('button', 'vel-icon clear-button no-styles', [IconGlyph.cancel], {
      type: isAdmin ? 'button' : 'reset',
      'aria-label': i18n.get('SearchInput.clear'),
    });
    if (isAdmin) this.toggleButton = this.buildAdminField();
    else this.form = this.buildForm();
    // The administration has no form, so `framed` gives it no header.
    if (this.form && options.framed) this._headerRef = this.createHeader();
    this.widget = this._headerRef?.getWidget() ?? this.content;
    this.widget.classList.toggle('colored', Boolean(this._headerRef && options.colored));

    domUtil.on(this.input, 'input', null, () => this._updateInputFlag());
    domUtil.on(this.clearBtn, 'click', null, () => this.clear());
    // A term from the options is already in the field, and no input event has told of it.
    this._updateInputFlag();
  }

  getWidget(): HTMLElement {
    return this.widget;
  }

  getToggle(): HTMLElement | undefined {
    return this.toggleButton;
  }

  show(): void {
    const { framed, colored, skipFocus } = this.options;
    if (framed && !colored) setStatusBarStyle(StatusBarStyle.DEFAULT);
    this.toggleButton?.classList.add('active');
    this._isActive = true;
    // The focus gets the length of the movement as its delay, so that it doesn't come while the
    // box is still moving in.
    if (!skipFocus) delayedFocus(this.input, MOVING_MS);
    this.widget.classList.add('visible');
  }

  /**
   * Calls none of the owner's callbacks; `cancelFn` belongs to `cancel`. The text is lost, so a
   * box shown again starts empty.
   */
  hide(): void {
    if (!this.options.colored) resetStatusBarStyle();
    this.toggleButton?.classList.remove('active');
    this._headerRef?.dispose();
    this._isActive = false;
    this.widget.classList.remove('visible');
    this.input.blur();
    this.setTerm('');
  }

  cancel(event?: Event): void {
    // The browser of that system would give the click to the page below as well.
    if (appEnvironment.isIOS && !vel.native) event?.stopPropagation();
    // The owner is told before the box hides, while the typed text is still in the field.
    if (this._isActive) this.options.cancelFn?.();
    if (!this.options.preventAutoHide) this.hide();
  }

  /**
   * The field is emptied first, so `clearFn` already finds it without text. In an inactive box the
   * text goes without a call.
   */
  clear(): void {
    this.setTerm('');
    if (this._isActive) this.options.clearFn?.();
  }

  toggle(): void {
    if (this._isActive) this.cancel();
    else this.show();
    // With `preventAutoHide`, `cancel` leaves the box active, so this reports `true` again unless
    // `cancelFn` has hidden it.
    this.options.toggleFn?.(this._isActive);
  }

  submit(event: Event): void {
    // Comes before the check, since the browser would otherwise send the form even when nobody
    // listens.
    event.preventDefault();
    if (!this._isActive || !this.options.submitFn) return;
    this.input.blur();
    this.sendTerm();
  }

  dispose(): void {
    if (this._isActive) this.hide();
  }

  /**
   * Setting a field's value from code fires no input event, so the flag has to be updated here.
   */
  protected setTerm(term: string): void {
    this.term = this.input.value = term;
    this._updateInputFlag();
  }

  /**
   * Any text counts, even a single space.
   */
  _updateInputFlag(): void {
    this.content.classList.toggle('with-user-input', Boolean(this.input.value));
  }

  private buildForm(): HTMLFormElement {
    const { content, input, clearBtn, options } = this;
    content.classList.add('search-wrap');
    const form = createEl('form', 'input-group with-button search search-input', null, {
      role: 'search',
      action: '',
    });
    content.append(form);
    // The search icon is left out just for a framed box on Android; an unframed one there still
    // has it.
    if (!(appEnvironment.isAndroid && options.framed)) {
      form.classList.add('with-icon');
      form.append(createIcon(IconGlyph.search, 'search-icon search-sign'));
    }
    input.type = 'search';
    input.enterKeyHint = 'search';
    input.classList.add('no-search-decoration');
    clearBtn.classList.add('light', 'clear-search');
    form.append(input, clearBtn);
    // Without `renderAsForm`, sending does no more than put the focus back into the field on the
    // web. With it, `submit` follows and takes the focus away again if it has someone to call.
    domUtil.on(form, 'submit', null, (event) => {
      event.preventDefault();
      if (vel.platform === 'web') input.focus();
      if (options.renderAsForm) this.submit(event);
    });
    // Clicks on the clear button bubble up to the form as well, so people can type on right after
    // clearing.
    if (options.renderAsForm) domUtil.on(form, 'click', null, () => input.focus());
    return form;
  }

  /** The plain field of the administration; returns the button that its owner places elsewhere. */
  private buildAdminField(): HTMLButtonElement {
    const { content, input, clearBtn } = this;
    content.classList.add('search-container', 'input-group', 'with-button', 'with-autocomplete');
    content.append(input, clearBtn);
    if (vel.platform === 'web') domUtil.on(content, 'click', null, () => input.focus());
    const label = { type: 'button', 'aria-label': i18n.get('Search.placeholder') };
    const button = element('button', 'search vel-icon', [IconGlyph.search], label);
    domUtil.on(button, 'click', null, () => this.toggle());
    return button;
  }

  /**
   * On Android the button is a back button; elsewhere it is a custom one, placed on the right when
   * the layout is compact. A `cancel` text from the options wins over the usual one on both.
   */
  private createHeader(): Header {
    const { isAndroid } = appEnvironment;
    const type = isAndroid ? 'back' : vel.compact ? 'right custom' : 'custom';
    const text = this.options.i18n?.cancel ?? i18n.get(isAndroid ? 'back' : 'Search.cancel');
    return new Header({
      type: 'search-header',
      title: { dom: this.content },
      buttons: [{ type, text, action: (event) => this.cancel(event) }],
      asOverlay: true,
      bypassComponents: true,
    });
  }
}
