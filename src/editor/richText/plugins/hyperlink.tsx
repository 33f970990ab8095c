/*
 * Opens one dialog, from the toolbar or by a shortcut, for the link at the selection or for a new
 * one. The present address and words are read first, the dialog sends back its answer, and the two
 * are compared so that only what differs is written. An empty address means no link both ways: the
 * dialog then offers to add one, and as an answer it takes the link away.
 */
import { useState } from 'react';
import { ChoiceForm } from '../../../content/blocks/dialogs/ChoiceForm';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { isUsableAddress, toHref } from '../../../content/widgets/settings/linkTarget';
import { i18n } from '../../../core/texts/i18n';
import { DialogFields } from '../DialogFields';
import { addToolbarToggle } from '../engine/addToolbarToggle';
import type { Plugin } from './Plugin';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.hyperlink.${key}`);

interface Link {
  href: string;
  /** Nothing when the link holds more than text. */
  text?: string;
}

interface HyperlinkDialogProps {
  link: Link;
  onSubmit: (link: Link) => void;
  onCancel: () => void;
}

/** Asks where a link leads; without an address, there is none. */
function HyperlinkDialog({ link, onSubmit, onCancel }: HyperlinkDialogProps) {
  // Both fields start from the link as it was found; the link itself stays unchanged, and so does
  // the text until the form is submitted.
  const [href, setHref] = useState(link.href);
  const [text, setText] = useState(link.text);
  const [isRefused, setIsRefused] = useState(false);
  return (
    <ChoiceForm
      heading={say(link.href ? 'edit' : 'add')}
      onSubmit={() => {
        // The words are trimmed as the former ones were, so that added blanks alone don't count as
        // a change. A refused address keeps the dialog open, with its error shown until the
        // address is edited.
        if (isUsableAddress(href, link.href)) onSubmit({ href: toHref(href, link.href), text: text?.trim() });
        else setIsRefused(true);
      }}
      onCancel={onCancel}
    >
      <DialogFields>
        <label>
          {say('address')}
          <input
            type="text"
            inputMode="url"
            autoCapitalize="off"
            value={href}
            placeholder="https://"
            aria-invalid={isRefused}
            onChange={({ target }) => {
              setHref(target.value);
              setIsRefused(false);
            }}
          />
        </label>
        {isRefused && (
          <p role="alert" className="field-error">
            {i18n.get('widgets.config.common.errors.address')}
          </p>
        )}
        {text !== undefined && (
          <label>
            {say('text')}
            <input type="text" value={text} onChange={({ target }) => setText(target.value)} />
          </label>
        )}
        {link.href && (
          <button type="button" className="button light negative" onClick={() => onSubmit({ href: '' })}>
            {say('remove')}
          </button>
        )}
      </DialogFields>
    </ChoiceForm>
  );
}

/** Lets people add links, change them and take them away. */
export const hyperlink: Plugin = ({ editor, text }) => {
  const find = (node: Element) => node.closest<HTMLAnchorElement>('a[href]:not(.attachment)');

  /** The next words aren't part of the link, and don't take its place. */
  const goBehind = (link: Element) => {
    const behind = editor.dom.createRng();
    behind.setStartAfter(link);
    editor.selection.setRng(behind);
  };

  const readWords = (link: Element | null) => link?.textContent ?? editor.selection.getRng().toString();

  /** Of address and words, what hasn't changed stays as it is, with its emphasis and the blanks around it. */
  const apply = (link: HTMLAnchorElement | null, former: Link, { href, text: words = '' }: Link) =>
    text.change(() => {
      if (link) editor.selection.select(link);
      const { selection } = editor;
      // False for words that are empty, unchanged or missing because the link holds more than
      // text. Then the words in the text are left alone.
      const isNamed = Boolean(words) && words !== former.text;
      // Only the trimmed part is replaced: in " old " with "old" as former text, "new" gives " new
      // ". The function keeps signs such as "$&" in the new words from being read as a pattern.
      // Without new words, a link put in at a bare caret shows its address.
      const label = isNamed ? readWords(link).replace(former.text ?? '', () => words) : href;
      if (!href) editor.execCommand('unlink');
      else if (link) {
        if (href !== former.href) editor.dom.setAttrib(link, 'href', href);
        // New words exist only where the link has no elements inside, so this wipes out no picture
        // or emphasis.
        if (isNamed) link.textContent = label;
      } else if (isNamed || selection.isCollapsed())
        selection.setContent(editor.dom.createHTML('a', { href }, editor.dom.encode(label)));
      else editor.execCommand('mceInsertLink', false, { href });
    });

  const open = () => {
    const link = find(editor.selection.getNode());
    // A picture, or a link with any element in it, even just bold words, gets no field for its
    // text.
    const holdsMore = (link ?? editor.selection.getNode()).matches('img') || link?.firstElementChild;
    const former = {
      href: link?.getAttribute('href') ?? '',
      text: holdsMore ? undefined : readWords(link).trim(),
    };
    // At once, for people write on. Later, the closed dialog gives the focus to the frame, where no words arrive.
    const goOn = () => editor.focus();
    renderConfigModal(
      'hyperlink-modal-container',
      (close) => (
        <HyperlinkDialog
          link={former}
          onCancel={close}
          onSubmit={(answer) => {
            close();
            apply(link, former, answer);
            // Looked up again, since a new link didn't exist before, and after a removal there may
            // be none to go behind.
            const changed = find(editor.selection.getEnd());
            if (changed) goBehind(changed);
          }}
        />
      ),
      { onClose: goOn, onAfterClose: goOn },
    );
  };

  addToolbarToggle(editor, 'hyperlink', {
    icon: 'link',
    tooltip: say('tooltip'),
    isActive: (selected) => Boolean(find(selected)),
    onAction: open,
  });
  editor.addShortcut('meta+k', say('tooltip'), open);
};
