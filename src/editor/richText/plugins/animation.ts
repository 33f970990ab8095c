/*
 * Puts an animation-block into the text from a toolbar toggle, or changes the type of the one
 * around the selection. The dialog only supplies a type; whether a block was found when the toggle
 * was used decides between a new attribute value and new markup.
 */
import { Sparkles } from 'lucide-react';
import { openAnimationDialog } from '../../../content/blocks/dialogs/AnimationDialog';
import { renderBlockHTML } from '../../../content/blocks/editor/blockMarkup';
import { featureFlags } from '../../../core/environment/featureFlags';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { addToolbarToggle } from '../engine/addToolbarToggle';
import type { Plugin } from './Plugin';

const name = 'animation-block';

/** Lets something fly over the page. Where posts can have widgets, it is in their menu. */
export const animation: Plugin = ({ editor, text }) => {
  // With dynamic_page_widgets on, the toggle is left out even if joyful_animations is on too.
  const isOn = featureFlags.has('joyful_animations') && !featureFlags.has('dynamic_page_widgets');
  if (!isOn || vel.mobile) return;
  const find = (node: Element) => node.closest(name);

  addToolbarToggle(editor, 'animation', {
    icon: Sparkles,
    tooltip: i18n.get('editor.toolbar.widgets.animation'),
    isActive: (selected) => Boolean(find(selected)),
    onAction: () => {
      // Looked up before the dialog opens, so that its answer goes to this block.
      const selected = find(editor.selection.getNode());
      openAnimationDialog((type) => {
        if (selected) text.change(() => selected.setAttribute('type', type));
        else text.insert(renderBlockHTML(name, { type }));
      }, selected?.getAttribute('type') ?? undefined);
    },
  });
};
