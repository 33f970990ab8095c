/*
 * Builds the bare elements for writing a message: an upload field, a text field and a send button,
 * nested under one outer element. Nothing listens to them yet; the caller gets them back to add
 * its own handlers. The remove button is made apart and without a parent, and FilePreview puts it
 * into the preview it belongs to.
 */
import { domUtil } from '../../core/dom/domUtil';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import './composer.css';

const { createEl } = domUtil;

/** The elements below a conversation in which people write. */
export function createComposeArea() {
  const element = createEl('div', 'compose-area');
  const wrapper = createEl('div', 'compose-area-wrapper', null, null, element);

  const previewWrapper = createEl('div', 'preview-wrapper', null, null, wrapper);
  const uploadGroup = createEl('div', 'upload input-group clickable light', null, null, previewWrapper);
  uploadGroup.append(createIcon(IconGlyph.attachment, 'upload-icon'));
  const label = { 'aria-label': i18n.get('widget.chat.conversation.upload') };
  // Both kinds share class and label. The div needs its role and tabindex to be announced and
  // focused like a button, and unlike the input it has no change event that brings a file.
  const upload = vel.useNativeUpload
    ? createEl('div', 'upload-input', null, { ...label, role: 'button', tabindex: 0 }, uploadGroup)
    : createEl('input', 'upload-input', null, { ...label, type: 'file' }, uploadGroup);

  const textGroup = createEl('div', 'input-group textarea light', null, null, wrapper);
  const texts = 'widget.chat.conversation.compose';
  const attributes = {
    rows: 1,
    placeholder: i18n.get(`${texts}.placeholder`),
    'aria-label': i18n.get(`${texts}.aria.label`),
  };
  const input = createEl('textarea', 'no-resize', null, attributes, textGroup);

  // Without this type, the button would submit a form that stands around it.
  const button = createEl('button', 'send', null, { type: 'button' }, wrapper);
  button.textContent = i18n.get(`${texts}.send`);
  return { element, uploadGroup, upload, input, button };
}

/** The button that takes a picked file out of the message. */
export function createRemoveButton(): HTMLElement {
  // The button shows nothing but a glyph, so its name for screen readers has to come from the
  // label.
  const attributes = { type: 'button', 'aria-label': i18n.get('FileUpload.removeBtnTitle') };
  const classes = `remove-action negative vel-icon${vel.touch ? ' clickable' : ''}`;
  const button = createEl('button', classes, null, attributes);
  button.textContent = IconGlyph.trash;
  return button;
}
