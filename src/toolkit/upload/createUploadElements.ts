import { domUtil } from '../../core/dom/domUtil';
import type { CompleteFileUploadOptions } from './FileUploadOptions';

/** The parts of an upload box. */
export interface UploadElements {
  container: HTMLElement;
  /** The drop target; a click on it opens the device's picker. */
  input: HTMLElement;
  removeBtn: HTMLElement;
  placeholder: HTMLElement;
  preview?: HTMLElement;
}

/** Builds an upload box. */
export function createUploadElements(options: CompleteFileUploadOptions): UploadElements {
  const { className, disabled, removeBtnTitle } = options;
  const classes = ['file-upload', className, disabled && 'disabled'].filter(Boolean).join(' ');
  const container = domUtil.createEl('div', classes);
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
    removeBtn: domUtil.createEl('div', 'vel-icon remove-image', 't', removeBtn, container),
    placeholder: domUtil.createEl('div', 'placeholder', options.placeholderText, null, container),
    preview: options.showPreview ? createPreview(options, container) : undefined,
  };
  container.append(...options.customElements);
  return elements;
}

function createPreview({ previewType }: CompleteFileUploadOptions, container: Node): HTMLElement {
  const text = previewType === 'img' ? { alt: '' } : null;
  return domUtil.createEl(previewType, 'image-preview', null, text, container);
}
