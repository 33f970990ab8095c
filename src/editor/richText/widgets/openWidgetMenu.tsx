/*
 * Builds the menu of things that can be added to a text and carries out the one picked. The
 * choices come from the built-in widgets, two dialogs and the external blocks, filtered by feature
 * flags and the editor's options. A click just notes the choice and closes the modal; its action
 * runs once the modal has closed, so a dialog it opens does not compete with the menu.
 */
import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { openAnimationDialog } from '../../../content/blocks/dialogs/AnimationDialog';
import { openPersonalizationDialog } from '../../../content/blocks/dialogs/PersonalizationDialog';
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { renderBlockHTML } from '../../../content/blocks/editor/blockMarkup';
import { featureFlags } from '../../../core/environment/featureFlags';
import { i18n } from '../../../core/texts/i18n';
import { ThemeProvider } from '../../../toolkit/theme/ThemeProvider';
import { EditorContentType } from '../../form/EditorContentType';
import { addBlock } from '../blocks/editBlockSettings';
import type { PluginContext } from '../plugins/Plugin';
import { getBarTheme } from './barLook';
import { getMenuWidgets } from './menuWidgets';
import type { WidgetEditor } from './WidgetEditor';
import { WidgetMenu, type WidgetMenuItem } from './WidgetMenu';

type Choice = Omit<WidgetMenuItem, 'onClick'> & { choose: () => void };

const getLabel = (type: string) => i18n.get(`editor.toolbar.widgets.${type}`);

/** All that can be added to this text. */
function getChoices({ editor, options, text }: PluginContext, widgets: WidgetEditor): Choice[] {
  const { contentMode, showPersonalizedButton, showAnimationButton } = options;
  const choices: Choice[] = getMenuWidgets(contentMode).map(({ type, name, form }) => ({
    type,
    label: getLabel(type),
    // The promise is dropped on purpose, since a choice returns nothing to the menu.
    choose: () => void widgets.open(`corvane.content.widgets.${name}`, form),
  }));
  // The flag alone is not enough: the editor's options must ask for the entry too.
  if (featureFlags.has('personalized_placeholders') && showPersonalizedButton) {
    const choose = () =>
      openPersonalizationDialog((placeholder) => {
        // The dialog had the focus, so the text takes it back before the placeholder goes in.
        text.focus();
        editor.insertContent(placeholder);
      });
    choices.push({ type: 'personalization', label: getLabel('personalization'), choose });
  }
  // Article posts take animations even if the option is off, but the flag below still has to be
  // on.
  const takesAnimations = showAnimationButton || contentMode === EditorContentType.ArticlePost;
  if (featureFlags.has('joyful_animations') && takesAnimations) {
    const insert = (type: string) => text.insert(renderBlockHTML('animation-block', { type }));
    choices.push({
      type: 'animation',
      label: getLabel('animation'),
      choose: () => openAnimationDialog(insert),
    });
  }
  if (featureFlags.has('third_party_widgets')) {
    for (const definition of contentBlockCatalog.getExternalBlocks()) {
      // The fallback label applies when the definition has none at all; an empty one would stay
      // empty.
      const { label = i18n.get('editor.toolbar.widgets.unnamed'), iconUrl } = definition;
      const type = iconUrl ? 'externalSVG' : 'plugin';
      choices.push({ type, label, iconUrl, choose: () => void addBlock(text, definition) });
    }
  }
  return choices;
}

/** Asks what to add to the text. */
export function openWidgetMenu(context: PluginContext, widgets: WidgetEditor): void {
  // Stays undefined when the menu is cancelled, and then the text gets the focus back.
  let chosen: Choice | undefined;
  renderConfigModal(
    'widget-menu-modal-container',
    (close) => {
      const items = getChoices(context, widgets).map((choice) => ({
        ...choice,
        onClick: () => {
          chosen = choice;
          close();
        },
      }));
      return (
        <ThemeProvider theme={getBarTheme()}>
          <WidgetMenu items={items} onCancel={close} />
        </ThemeProvider>
      );
    },
    { onAfterClose: () => (chosen ? chosen.choose() : context.text.focus()) },
  );
}
