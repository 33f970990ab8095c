import { renderBlockHTML } from '../../../content/blocks/editor/blockMarkup';
import { domUtil } from '../../../core/dom/domUtil';
import { encodeHTML } from '../../../core/dom/htmlText';
import { unmountNode } from '../../../core/dom/unmountNode';
import { HypermediaLink } from '../../../core/links/HypermediaLink';
import { addPanel } from '../../../core/navigation/layers';
import type { PagedList } from '../../../core/records/paging';
import type { User } from '../../../core/records/user';
import { i18n } from '../../../core/texts/i18n';
import { OnDemand } from '../../../shell/routed/OnDemand';
import { name } from '../../../toolkit/names/names';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import type { Plugin } from './Plugin';

/** The beginning of a name after an at sign, before the caret. */
const begunName = /(?:^|\s)@([\p{L}\p{N}.'’-]+)$/u;
const PAUSE_MS = 200;
const LIST_ID = 'edited-text-mentions';

/** Finds people while their name is typed after an at sign, and puts a mention of the chosen one into the text. */
export const mentions: Plugin = ({ editor, options }) => {
  const link = options.accessor && new HypermediaLink('accessors', options.accessor);
  if (!link) return;
  let people: readonly User[] = [];
  let active = 0;
  let begun = '';
  let timer: ReturnType<typeof setTimeout> | undefined;
  let list: HTMLElement | undefined;
  let removePanel: (() => void) | undefined;

  const close = () => {
    clearTimeout(timer);
    begun = '';
    people = [];
    unmountNode(list);
    list?.remove();
    list = undefined;
    removePanel?.();
    removePanel = undefined;
  };
  const choose = (user: User) => {
    const range = editor.selection.getRng();
    range.setStart(range.endContainer, range.endOffset - begun.length - 1);
    editor.selection.setRng(range);
    const label = `@${name(user)}`;
    const mention = renderBlockHTML('mention-block', { 'user-id': user.id, label });
    editor.insertContent(`${mention.replace('></', `>${encodeHTML(label)}</`)}&nbsp;`);
    close();
    editor.focus();
  };
  const draw = () => {
    removePanel ??= addPanel(close);
    list ??= domUtil.createEl('div', 'edited-text-mentions client-look', null, null, editor.getContainer());
    const caret = editor.selection.getRng().getBoundingClientRect();
    const frame = editor.getContentAreaContainer();
    list.style.top = `${frame.offsetTop + caret.bottom}px`;
    renderThemed(
      list,
      people.length ? (
        <OnDemand name="MentionList" props={{ id: LIST_ID, people, active, onChoose: choose }} />
      ) : (
        <span className="mentions-blank-slate">
          {i18n.get('editor.field.rich-text.plugin.mentions.dropdown.empty-result')}
        </span>
      ),
    );
  };
  const search = () => {
    const query = begun;
    link.perform<PagedList<User>>({ query, limit: 5 }).done(({ data }) => {
      if (query !== begun) return;
      people = data;
      active = 0;
      draw();
    });
  };

  editor.on('input', () => {
    const { startContainer, startOffset } = editor.selection.getRng();
    const typed = startContainer.textContent?.slice(0, startOffset) ?? '';
    const next = begunName.exec(typed)?.[1] ?? '';
    if (next === begun) return;
    if (!next) return close();
    begun = next;
    clearTimeout(timer);
    timer = setTimeout(search, PAUSE_MS);
  });
  editor.on(
    'keydown',
    (event) => {
      if (!people.length) return;
      const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
      if (step) {
        active = (active + step + people.length) % people.length;
        draw();
      } else if (event.key === 'Enter' || event.key === 'Tab') choose(people[active]);
      else if (event.key === 'Escape') close();
      else {
        // These go on to the text.
        if (['ArrowLeft', 'ArrowRight', 'Delete'].includes(event.key)) close();
        return;
      }
      event.preventDefault();
      event.stopImmediatePropagation();
    },
    true,
  );
  editor.on('blur remove', close);
};
