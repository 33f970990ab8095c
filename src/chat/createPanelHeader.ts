import { domUtil } from '../core/dom/domUtil';
import { IconGlyph } from '../toolkit/icons/IconGlyph';
import './panelHeader.css';

const { createEl } = domUtil;

interface PanelHeader {
  title: string;
  backLabel: string;
  onClose: (event: Event) => void;
  /** What its user goes on with, such as "Save". */
  action?: HTMLElement;
}

/** The line above a panel that lies over a part of the chat on desktops. */
export function createPanelHeader({ title, backLabel, onClose, action }: PanelHeader): HTMLElement {
  const header = createEl('div', 'header panel-header');
  const label = { type: 'button', 'aria-label': backLabel };
  const back = createEl('button', 'light no-styles vel-icon', IconGlyph.backIOS, label, header);
  back.addEventListener('click', onClose);
  createEl('strong', 'title', null, null, header).textContent = title;
  if (action) header.append(action);
  return header;
}

/** The button that belongs into such a line. */
export function createPanelButton(text: string, onClick: () => void, classes = ''): HTMLButtonElement {
  const button = createEl('button', `light no-styles text-button ${classes}`.trim(), null, {
    type: 'button',
  });
  button.textContent = text;
  button.addEventListener('click', onClick);
  return button;
}
