/*
 * Hands the words before the caret to one MentionSearch at each input, and gives it two callbacks:
 * one draws its state as a list below the caret, the other writes the chosen person into the text.
 * Keys go to the search first, and reach the engine only if it has no use for them. The list and
 * its panel are opened and dropped together.
 */
import { renderBlockHTML } from '../../../content/blocks/editor/blockMarkup';
import { MentionSearch } from '../../../content/blocks/mention/MentionSearch';
import { domUtil } from '../../../core/dom/domUtil';
import { encodeHTML } from '../../../core/dom/htmlText';
import { unmountNode } from '../../../core/dom/unmountNode';
import { HypermediaLink } from '../../../core/links/HypermediaLink';
import { addPanel } from '../../../core/navigation/layers';
import { i18n } from '../../../core/texts/i18n';
import { OnDemand } from '../../../shell/routed/OnDemand';
import { name } from '../../../toolkit/names/names';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import type { Plugin } from './Plugin';

const LIST_ID = 'edited-text-mentions';

/** Finds people while their name is typed after an at sign, and puts a mention of the chosen one into the text. */
export const mentions: Plugin = ({ editor, options }) => {
  const link = options.accessor && new HypermediaLink('accessors', options.accessor);
  if (!link) return;
  let list: HTMLElement | undefined;
  let removePanel: (() => void) | undefined;

  const draw = () => {
    // The search is declared further down, so this must not run before its constructor has
    // returned.
    const { people, active, isNobody, pointAt, take } = search;
    if (!people.length && !isNobody) {
      unmountNode(list);
      list?.remove();
      list = undefined;
      removePanel?.();
      removePanel = undefined;
      return;
    }
    // Drawing again while the list is open must not add a second panel.
    removePanel ??= addPanel(search.giveUp);
    list ??= domUtil.createEl('div', 'edited-text-mentions client-look', null, null, editor.getContainer());
    const caret = editor.selection.getRng().getBoundingClientRect();
    const frame = editor.getContentAreaContainer();
    // The caret is measured within the frame: with the frame at 40 and the caret's bottom at 100,
    // the list stands at 140px.
    list.style.top = `${frame.offsetTop + caret.bottom}px`;
    renderThemed(
      list,
      people.length ? (
        <OnDemand
          name="MentionList"
          props={{ id: LIST_ID, people, active, onPoint: pointAt, onChoose: take }}
        />
      ) : (
        <span className="mentions-blank-slate">
          {i18n.get('editor.field.rich-text.plugin.mentions.dropdown.empty-result')}
        </span>
      ),
    );
  };
  const search = new MentionSearch(draw, (user, begun) => {
    const range = editor.selection.getRng();
    // What was typed gets replaced: with the caret at 9 and three letters begun, the range is 6 to
    // 9. All of them must stand in the caret's text node.
    range.setStart(range.endContainer, range.endOffset - begun.length);
    editor.selection.setRng(range);
    const label = `@${name(user)}`;
    const mention = renderBlockHTML('mention-block', { 'user-id': user.id, label });
    // Names can contain characters that markup would misread.
    editor.insertContent(`${mention.replace('></', `>${encodeHTML(label)}</`)}&nbsp;`);
    editor.focus();
  });
  search.link = link;

  editor.on('input', () => {
    const { startContainer, startOffset } = editor.selection.getRng();
    search.follow(startContainer.textContent?.slice(0, startOffset) ?? '');
  });
  editor.on(
    'keydown',
    (event) => {
      if (search.press(event)) event.stopImmediatePropagation();
      // These go on to the text.
      else if (['ArrowLeft', 'ArrowRight', 'Delete'].includes(event.key)) search.end();
    },
    true,
  );
  editor.on('blur remove', search.end);
};
