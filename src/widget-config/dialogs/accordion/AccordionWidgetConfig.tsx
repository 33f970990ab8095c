/*
 * Draws the sortable list of panels, in which a row edits one title under the name the list gives
 * it, followed by `.title`. The English strings have to match the keys of the messages in
 * `accordionDialog`.
 */
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { SortableListField } from '../../kit/SortableListField';
import { TextField } from '../../kit/TextField';

/** The panels of an accordion; their contents are written on the page. */
export function AccordionWidgetConfig() {
  const translate = useMessages();
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Panels')}</BaseSectionTitle>
      <SortableListField
        name="panels"
        addItemLabel="Add panel"
        renderItem={(name) => (
          <TextField name={`${name}.title`} isInline placeholder="Panel title" aria-label="Panel title" />
        )}
      />
    </BaseConfigSection>
  );
}
