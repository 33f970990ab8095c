/*
 * Puts the controls of the schema form into the rows, buttons and texts of the other dialogs. The
 * renderer picks the components from schemaTemplates and asks translateString for its wording; the
 * buttons look up their labels in the same table. FieldTemplate wraps the control of each field
 * and holds back its errors until the surrounding Formik form was submitted once, so it has to be
 * rendered inside one. List entries get a further box, with their tools in its corner.
 */
import {
  type ArrayFieldItemTemplateProps,
  englishStringTranslator,
  errorId,
  type FieldTemplateProps,
  getUiOptions,
  type IconButtonProps,
  type TitleFieldProps,
  type TranslatableString,
} from '@rjsf/utils';
import { useFormikContext } from 'formik';
import styled from 'styled-components';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { i18n } from '../../core/texts/i18n';
import { IconButton } from '../../toolkit/icons/IconButton';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';
import { isNarrow } from '../kit/ConfigLayout';
import { FormRow } from '../kit/FormRow';
import { AddButton as AddLink } from '../kit/SortableListField';

/* What stands around the controls of fields that a schema describes. */

/** The renderer's own texts that people get to see. */
const texts: Record<string, string> = {
  Add: 'widgets.config.jsonschma.add',
  Remove: 'widgets.config.jsonschma.remove',
  'Move up': 'widgets.config.jsonschma.move-up',
  'Move down': 'widgets.config.jsonschma.move-down',
  Yes: 'widgets.config.common.true',
  No: 'widgets.config.common.false',
  // Of several forms that a field may have, those without a name; their number comes last.
  'Option %1': 'widgets.config.jsonschma.option',
  '%1 option %2': 'widgets.config.jsonschma.option',
};

/**
 * Only the last value goes into the translated text: for '%1 option %2' with 'Address' and '2'
 * that is the '2'. Texts outside the table keep the renderer's English.
 */
export const translateString = (text: TranslatableString, values?: string[]): string =>
  Object.hasOwn(texts, text) ? i18n.get(texts[text], values?.at(-1)) : englishStringTranslator(text, values);

/** The renderer's own controls look like those of the other dialogs. */
const Content = styled.div`
  flex: 1;
  min-width: 0;

  input.form-control:not([type='range']) {
    min-height: 48px;
  }

  :is(.radio, .checkbox) label {
    display: flex;
    align-items: center;
    min-height: 44px;
    font-size: var(--text-m);
    font-weight: normal;
    cursor: pointer;
  }
`;

/**
 * The path of a list entry ends in its index: ['guests', 0] is an item, ['guests'] isn't.
 */
const isItem = ({ path }: FieldTemplateProps['fieldPathId']) => typeof path.at(-1) === 'number';

/** A field in a row with its label; lists and groups of fields bring their titles along. */
function FieldTemplate(props: FieldTemplateProps) {
  const { id, label, displayLabel, hidden, rawErrors = [], uiSchema, schema, fieldPathId, children } = props;
  // Formik counts each attempt to submit, also one that fails validation, so errors appear after
  // the first press of "OK" even though nothing was stored.
  const { submitCount } = useFormikContext();
  // The control stays in the tree, but gets no row, label or messages.
  if (hidden) return <div hidden>{children}</div>;
  const { field, widget, help } = getUiOptions(uiSchema);
  // Only the first message gets the id, since ids have to be unique and the text input's
  // aria-describedby refers to just this one.
  const content = (
    <Content>
      {children}
      {submitCount > 0 &&
        rawErrors.map((error, index) => (
          <FormErrorText key={error} id={index === 0 ? errorId(id) : undefined}>
            {error}
          </FormErrorText>
        ))}
    </Content>
  );
  // Objects and lists have no display label and draw their own titles, so a row would name them
  // twice. The renderer gives none for plain booleans and custom fields either, but those still
  // need the row, as their controls here show no visible label.
  if (!displayLabel && schema.type !== 'boolean' && !field) return content;
  // Custom fields, lists and radio buttons can consist of several controls, so there is no single
  // element that the label could point to; hence they get no controlId.
  const isGroup = Boolean(field) || schema.type === 'array' || widget === 'radio';
  return (
    <FormRow
      label={label}
      hint={typeof help === 'string' ? { content: help } : undefined}
      twoLines={isItem(fieldPathId)}
      asGroup={isGroup}
      controlId={isGroup ? undefined : id}
    >
      {content}
    </FormRow>
  );
}

/**
 * The className has to be handed on to the legend, otherwise the styles below would have no
 * effect.
 */
const TitleFieldTemplate = styled(({ id, title, className }: TitleFieldProps & { className?: string }) => (
  <legend {...{ id, className }}>{title}</legend>
))`
  padding: var(--space-3) 0;
  font-weight: 600;
`;

/**
 * The relative position makes this box the reference for the tools, which lie over its top right
 * corner. On narrow screens the padding moves the content down a little.
 */
const Item = styled.div`
  position: relative;
  border-top: 1px solid var(--line);

  ${isNarrow} {
    padding-top: 14px;
  }

  > .tools {
    position: absolute;
    z-index: 1;
    top: 0;
    right: 0;
  }
`;

function ArrayFieldItemTemplate({
  children,
  buttonsProps,
  hasToolbar,
  registry,
}: ArrayFieldItemTemplateProps) {
  // This template isn't replaced here, so the registry gives the renderer's own, which in turn
  // uses the remove and move buttons defined below.
  const { ArrayFieldItemButtonsTemplate } = registry.templates;
  return (
    <Item>
      {children}
      {hasToolbar && (
        <div className="tools">
          <ArrayFieldItemButtonsTemplate {...buttonsProps} />
        </div>
      )}
    </Item>
  );
}

const Tool = styled(IconButton)`
  width: 36px;
  height: 36px;
  color: var(--ink-soft);
  font-size: 16px;

  &:disabled {
    opacity: 0.3;
    cursor: default;
  }
`;

interface ToolButtonProps extends IconButtonProps {
  name: IconName;
  /**
   * Has to be a key of the table of texts, such as 'Move up', not the wording that is shown.
   */
  text: string;
}

const ToolButton = ({ id, disabled, onClick, name, text }: ToolButtonProps) => (
  <Tool type="button" {...{ id, name, disabled, onClick }} label={i18n.get(texts[text])} />
);

/** The next entry comes under the pointer. */
const RemoveButton = ({ onClick, ...props }: IconButtonProps) => {
  // The entry is removed first and the guard follows, as the second click of a double click would
  // otherwise meet the button of the entry that moved up.
  const remove: typeof onClick = (event) => {
    onClick?.(event);
    guardNewScreen();
  };
  return <ToolButton {...props} name="trash" text="Remove" onClick={remove} />;
};
const MoveUpButton = (props: IconButtonProps) => <ToolButton {...props} name="upArrow" text="Move up" />;
const MoveDownButton = (props: IconButtonProps) => <ToolButton {...props} name="down" text="Move down" />;

function AddButton({ id, disabled, onClick }: IconButtonProps) {
  return (
    <AddLink type="button" {...{ id, disabled, onClick }}>
      <SvgIcons.Plus aria-hidden />
      {i18n.get(texts.Add)}
    </AddLink>
  );
}

/**
 * The renderer finds these by their keys, so the names must stay. Templates and buttons that
 * aren't listed keep its defaults.
 */
export const schemaTemplates = {
  FieldTemplate,
  TitleFieldTemplate,
  ArrayFieldItemTemplate,
  ButtonTemplates: { AddButton, RemoveButton, MoveUpButton, MoveDownButton },
};
