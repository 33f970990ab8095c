/*
 * Sets up an info box with a type, a title and a text. The types offered, the fallback on reading
 * and the rule for saving all draw on infoboxTypes, so a type added there also needs its label in
 * the messages here. The text is stored as paragraphs but edited as lines; toLines and fromLines
 * convert it, and the second needs the stored markup to keep untouched paragraphs.
 */
import { string } from 'yup';
import type { Infobox } from '../../../content/widgets/infobox/Infobox';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { FieldError } from '../../kit/FieldError';
import { FormRow } from '../../kit/FormRow';
import { TextAreaField, TextField } from '../../kit/TextField';
import { type InfoboxType, InfoboxTypeRadioField, infoboxTypes } from './InfoboxTypeRadioField';
import { fromLines, toLines } from './infoboxText';

/**
 * Form values; text holds one line for each stored paragraph, not markup with paragraph tags.
 */
interface InfoboxForm {
  type: InfoboxType;
  title?: string;
  text?: string;
}

/**
 * In the order in which infoboxTypes declares them, which is also the order of the radio buttons.
 */
const types = Object.keys(infoboxTypes) as InfoboxType[];

function InfoboxWidgetConfig() {
  const translate = useMessages();
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Infobox settings')}</BaseSectionTitle>
      <FormRow label="Type" asGroup>
        <div>
          <div style={{ display: 'flex', alignItems: 'center', gap: 'var(--space-4)', height: 48 }}>
            {types.map((type) => (
              <InfoboxTypeRadioField key={type} name="type" infoboxType={type} />
            ))}
          </div>
          <FieldError name="type" />
        </div>
      </FormRow>
      <FormRow label="Infobox title">
        <TextField name="title" placeholder="Add your title here" />
      </FormRow>
      <FormRow label="Infobox text">
        <TextAreaField name="text" placeholder={translate('Add your text here')} />
      </FormRow>
    </BaseConfigSection>
  );
}

/** Sets up a note that stands out. */
export const infoboxDialog: WidgetDialog<InfoboxForm, ValuesOf<typeof Infobox>> = {
  heading: 'Infobox widget',
  messages: {
    'Infobox widget': 'widgets.config.infobox.heading',
    'Infobox settings': 'widgets.config.infobox.settings-heading',
    Type: 'widgets.config.infobox.type.label',
    Info: 'widgets.config.infobox.type.value.info',
    Warning: 'widgets.config.infobox.type.value.warning',
    Idea: 'widgets.config.infobox.type.value.idea',
    'Infobox title': 'widgets.config.infobox.title.label',
    'Add your title here': 'widgets.config.infobox.title.placeholder',
    'Infobox text': 'widgets.config.infobox.text.label',
    'Add your text here': 'widgets.config.infobox.text.placeholder',
  },
  // An unknown or missing type falls back to info, so one radio button is always chosen at the
  // start. Saving then stores info in place of the unknown value.
  toForm: ({ type, title, text } = {}) => ({
    type: types.find((known) => known === type) ?? 'info',
    title,
    text: toLines(text),
  }),
  // The earlier text goes along as the source of paragraphs to reuse. Without it each line would
  // be wrapped anew and lose attributes such as a class.
  fromForm: ({ type, title, text }, values) => ({ type, title, text: fromLines(text, values?.text) }),
  getRules: (translate) => ({
    type: string().oneOf(types).required().label(translate('Type')),
    title: string(),
    text: string(),
  }),
  Fields: InfoboxWidgetConfig,
};
