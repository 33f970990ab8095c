/*
 * Builds the elements of an upload box and switches them between idle and busy. The `disabled`
 * attribute of the drop target is the state shared with `FileUpload`, which reads it before it
 * takes a file. `showUploadProgress` sets it and the function it returns removes it without
 * restoring an earlier value, so progress may start only on a box that is not disabled;
 * `uploadFile` checks that first.
 */
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { sanitize } from '../../core/dom/sanitize';
import { IconGlyph } from '../icons/IconGlyph';
import { createEndUploadButton } from './EndUploadButton';
import type { CompleteFileUploadOptions } from './FileUploadOptions';

/** The parts of an upload box. */
export interface UploadElements {
  container: HTMLElement;
  /** The drop target; a click on it opens the device's picker. */
  input: HTMLElement;
  removeBtn: HTMLElement;
  placeholder: HTMLElement;
  /**
   * Left out when `showPreview` is off.
   */
  preview?: HTMLElement;
}

/** Builds an upload box. */
export function createUploadElements(options: CompleteFileUploadOptions): UploadElements {
  const { className, disabled, removeBtnTitle } = options;
  // Drops what is unset: no `className` and `disabled: true` give "file-upload disabled".
  const classes = ['file-upload', className, disabled && 'disabled'].filter(Boolean).join(' ');
  const container = domUtil.createEl('div', classes);
  // These go on a div, where `disabled` and `type` have no effect in the browser. Clicks still
  // arrive, and `FileUpload` has to check the attribute itself.
  const input = {
    type: 'file',
    role: 'button',
    'aria-label': options.dropZoneA11yText,
    tabindex: options.tabindex,
    accept: options.accepts || null,
    disabled: disabled ? 'disabled' : null,
    'aria-disabled': disabled ? 'true' : null,
  };
  const removeBtn = { title: removeBtnTitle, 'aria-label': removeBtnTitle, role: 'button', tabindex: 0 };
  const elements = {
    container,
    input: domUtil.createEl('div', 'input', null, input, container),
    removeBtn: domUtil.createEl('div', 'vel-icon remove-image', IconGlyph.trash, removeBtn, container),
    placeholder: domUtil.createEl('div', 'placeholder', sanitize(options.placeholderText), null, container),
    preview: options.showPreview ? createPreview(options, container) : undefined,
  };
  container.append(...options.customElements);
  return elements;
}

/**
 * The empty `alt` marks the picture as decoration for screen readers; other tags have no such
 * attribute.
 */
function createPreview({ previewType }: CompleteFileUploadOptions, container: Node): HTMLElement {
  const text = previewType === 'img' ? { alt: '' } : null;
  return domUtil.createEl(previewType, 'image-preview', null, text, container);
}

/** Shows that the box is busy, with a button that ends it, until the returned function is called. */
export function showUploadProgress(
  { container, input, placeholder }: UploadElements,
  onEnd: () => void,
): () => void {
  const spinner = new Spinner({ parent: container }, { color: '#000' });
  const endButton = createEndUploadButton(onEnd);
  container.append(endButton);
  container.classList.add('disabled');
  container.setAttribute('aria-busy', 'true');
  // `disabled` is what `FileUpload` checks, `aria-disabled` is what assistive technology reads.
  for (const attribute of ['disabled', 'aria-disabled']) input.setAttribute(attribute, 'true');
  placeholder.style.opacity = '.2';
  return () => {
    spinner.wrapper.remove();
    endButton.remove();
    container.classList.remove('disabled');
    container.removeAttribute('aria-busy');
    for (const attribute of ['disabled', 'aria-disabled']) input.removeAttribute(attribute);
    placeholder.style.opacity = '';
  };
}
