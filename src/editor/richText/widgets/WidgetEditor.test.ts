/*
 * Checks, on one nested piece of markup, that the nearest match going outwards decides whether a
 * node counts as part of a widget.
 */
import { expect, test } from 'vitest';
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { domUtil } from '../../../core/dom/domUtil';
import { findWidget } from './WidgetEditor';

test('what is written in a widget doesn’t belong to it, nor do the buttons of a block there', () => {
  const text = domUtil.createEl(
    'div',
    null,
    `<div ${editorAttributes.src}="x" contenteditable="false"><button id="own"></button>
      <div contenteditable="true"><p></p><a-block contenteditable="false"><button></button></a-block></div></div>`,
  );
  const find = (selector: string) => findWidget(text.querySelector(selector) as Element);
  expect(find('#own')).toBe(text.firstElementChild);
  expect(find('p')).toBeNull();
  // The block isn't editable but has no source attribute, so the search passes it, meets the
  // editable div and gives null.
  expect(find('a-block button')).toBeNull();
});
