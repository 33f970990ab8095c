import { Anchor as AnchorPicture } from 'lucide-react';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { authMgr } from '../../../core/session/authMgr';
import { i18n } from '../../../core/texts/i18n';
import { Growl } from '../../../toolkit/toast/Growl';
import { addToolbarToggle } from '../engine/addToolbarToggle';
import { drawMarkup } from '../engine/drawMarkup';
import type { Plugin } from '../plugins/Plugin';
import { type Anchor, AnchorDialog } from './AnchorDialog';
import { type AnchorOperation, AnchorOverlayMenu, anchorMenuClass } from './AnchorOverlayMenu';
import { Anchors } from './anchors';
import { copyToClipboard } from './copyToClipboard';

const say = (key: string, ...values: string[]) =>
  i18n.get(`editor.field.rich-text.plugin.anchor.${key}`, values);

/** On what carries a name over to another element. */
const NAME = 'data-carried-name';

/** Lets links lead to places in a text: people name them, and copy their addresses. */
export const anchorPlugin: Plugin = ({ editor, options, text }) => {
  const anchors = new Anchors(editor);
  const pageLink = options.contentPageLink ?? '';
  // Some servers name the whole address.
  const linkPrefix = /^https?:/.test(pageLink) ? pageLink : authMgr.getWebURL() + pageLink;
  const copy = (element: Element) => void copyToClipboard(`${linkPrefix}#${element.id}`);

  const save = (element: HTMLElement | undefined, former: Anchor, { id, text: words }: Anchor) => {
    if (!element) {
      const line = editor.dom.create('p', { id }, editor.dom.encode(words));
      text.insert(line.outerHTML);
    } else if (id !== former.id || words !== former.text) {
      text.change(() => {
        element.id = id;
        if (words === former.text) return;
        const images = [...element.querySelectorAll('img')];
        element.textContent = words;
        element.prepend(...images);
      });
    }
  };

  /** Whoever has named a place writes on behind its words. */
  const goBehind = (element?: HTMLElement) => {
    if (!element?.isConnected) return;
    editor.selection.select(element, true);
    editor.selection.collapse(false);
  };

  const open = (element: HTMLElement | undefined, isEdit: boolean) => {
    const former = { id: element?.id ?? '', text: element?.textContent ?? '' };
    // At once, for people write on. Later, the closed dialog gives the focus to the frame, where no words arrive.
    const goOn = () => text.focus();
    renderConfigModal(
      'anchor-modal-container',
      (close) => (
        <AnchorDialog
          isEdit={isEdit}
          linkPrefix={linkPrefix}
          anchor={former}
          hasText={!element?.querySelector('p, li, tr, div, h1, h2, h3, h4, h5, h6')}
          needsText={!element?.querySelector('img')}
          takenIDs={anchors.getTakenIDs(element)}
          onCancel={close}
          onSubmit={(answer) => {
            close();
            save(element, former, answer);
            goBehind(element);
          }}
        />
      ),
      { onClose: goOn, onAfterClose: goOn },
    );
  };

  addToolbarToggle(editor, 'anchor', {
    icon: AnchorPicture,
    tooltip: say('button.hint'),
    isActive: (selected) => Boolean(anchors.find(selected)),
    isEnabled: (selected) => Boolean(anchors.findTarget(selected)),
    onAction: () => {
      const selected = editor.selection.getNode();
      const anchored = anchors.find(selected);
      // Beside a widget or table, the caret has no line yet, and the named one is new.
      const isNoLine = selected.hasAttribute('data-mce-caret');
      open(anchored ?? (isNoLine ? undefined : anchors.findTarget(selected)), Boolean(anchored));
    },
  });

  /** One menu for all anchors, which comes to the one that is pointed at. */
  const menu = document.createElement('div');
  menu.className = anchorMenuClass;
  menu.setAttribute('data-mce-bogus', 'all');
  menu.setAttribute('contenteditable', 'false');
  menu.innerHTML = drawMarkup(<AnchorOverlayMenu />);
  let target: HTMLElement | undefined;

  const operations: Record<AnchorOperation, (element: HTMLElement) => void> = {
    copy,
    edit: (element) => open(element, true),
    delete: (element) => text.change(() => element.removeAttribute('id')),
  };
  editor.on('mouseover', (event) => {
    const element = event.target as Element;
    if (menu.contains(element)) return;
    target = anchors.find(element);
    if (!target) {
      menu.remove();
      return;
    }
    const { left, bottom } = target.getBoundingClientRect();
    menu.style.cssText = `left: ${left}px; top: ${bottom}px`;
    editor.getBody().append(menu);
  });
  // It would cover what is written below.
  editor.on('keydown', () => menu.remove());
  editor.on('click', (event) => {
    const button = (event.target as Element).closest<HTMLElement>('[data-anchor-operation]');
    if (!button || !target) return;
    event.preventDefault();
    operations[button.dataset.anchorOperation as AnchorOperation](target);
    menu.remove();
  });
  editor.on('dblclick', ({ target: clicked }) => {
    const element = anchors.find(clicked as Element);
    if (element) copy(element);
  });

  // For lists, the engine makes new elements of the paragraphs, and back. What is in them goes over, and so do the names.
  const changesLists = /List$|dent$/;
  editor.on('BeforeExecCommand', ({ command }) => {
    if (!changesLists.test(command)) return;
    for (const element of anchors.getAll()) {
      if (!editor.selection.getRng().intersectsNode(element)) continue;
      const name = editor.dom.create('span', { 'data-mce-type': 'bookmark', [NAME]: element.id });
      element.prepend(name);
    }
  });
  editor.on('ExecCommand', ({ command }) => {
    for (const name of changesLists.test(command) ? editor.dom.select(`[${NAME}]`) : []) {
      const line = editor.dom.getParent(name, 'p, h1, h2, h3, h4, h5, h6, li');
      const id = name.getAttribute(NAME) as string;
      if (line && !editor.dom.get(id)) line.id = id;
      name.remove();
    }
  });

  editor.on('input change', () => {
    const lost = anchors.getEmpty();
    if (!lost.length) return;
    text.changeSilently(() => {
      for (const element of lost) element.removeAttribute('id');
    });
  });
  editor.on('PastePreProcess', (event) => {
    const pasted = parseMarkup(event.content);
    const known = anchors.getAll().map(({ id }) => id);
    const copies = [...pasted.querySelectorAll('[id]')].filter(({ id }) => known.includes(id));
    if (!copies.length) return;
    new Growl(say('growl.removedId', copies.map(({ id }) => id).join(', ')), { type: 'warning' });
    for (const element of copies) element.removeAttribute('id');
    event.content = pasted.innerHTML;
  });
  // Who copies all of an anchored heading copies its anchor, too.
  editor.on('GetContent', (event) => {
    if (!event.selection || event.format !== 'html') return;
    const element = anchors.find(editor.selection.getNode());
    const copied = parseMarkup(event.content as string).textContent;
    if (element && copied && copied === element.textContent)
      event.content = editor.serializer.serialize(element);
  });
};
