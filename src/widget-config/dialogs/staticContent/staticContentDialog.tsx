/*
 * Edits the background colour of a static content widget, its only field here. The stored colour
 * goes into the form unchanged and comes back together with two settings that the user doesn't
 * see, the design and whether the text stands on a card.
 */
import { string } from 'yup';
import type { StaticContent } from '../../../content/widgets/staticContent/StaticContent';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { ColorPickerField } from '../../kit/ColorPickerField';
import { BaseConfigSection } from '../../kit/ConfigLayout';
import { FormRow } from '../../kit/FormRow';

/**
 * Both texts also serve as keys in the messages below, so a change of wording here changes the
 * keys with it.
 */
const colourHint = {
  content: 'The background color is only displayed <0/>if the card style is enabled for this widget',
  ariaLabel: 'Hint: The background color is only displayed if the card style is enabled for this widget',
};

/** Sets up a text on a coloured card; the text itself is written on the page. */
export const staticContentDialog: WidgetDialog<{ color?: string }, ValuesOf<typeof StaticContent>> = {
  heading: 'Static content widget',
  messages: {
    'Static content widget': 'widgets.config.static-content.heading',
    Color: 'widgets.config.static-content.color.label',
    [colourHint.content]: 'widgets.config.static-content.color.tooltip',
    [colourHint.ariaLabel]: 'widgets.config.static-content.color.aria-label',
  },
  toForm: ({ color } = {}) => ({ color }),
  // A new widget gets the card, without which the colour wouldn't show; an existing one keeps its
  // own setting, even if that is undefined.
  fromForm: ({ color }, values) => ({ color, design: '2', onCard: values ? values.onCard : true }),
  getRules: () => ({ color: string() }),
  Fields: () => (
    <BaseConfigSection>
      <FormRow label="Color" hint={colourHint}>
        <ColorPickerField name="color" resetLabel="No color" />
      </FormRow>
    </BaseConfigSection>
  ),
};
