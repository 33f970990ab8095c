/*
 * Lets the user search for groups and keeps the chosen ones as an array in one Formik field. The
 * search box holds no choice of its own: its value stays null, and a picked option is appended to
 * the field's array. The list below is drawn from that same array and writes back a shorter one
 * when a group is removed. Groups already in the array are left out of the menu, so they can't be
 * picked a second time.
 */
import { useField } from 'formik';
import { Icon } from '../../toolkit/icons/Icon';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { FieldComponentWrapper, FieldError, useSelectControl } from './FieldError';
import { Highlighted } from './Highlighted';
import { SearchSelect } from './SearchSelect';
import { SelectedItemsList } from './SelectedItemsList';
import { searchComponents } from './selectLook';

export interface GroupOption {
  id: string;
  label: string;
}

/** One page of a longer list. */
export interface OptionPage<Option> {
  options: Option[];
  hasMore: boolean;
}

/**
 * The select box hands over the options it already has for this query as `loaded`, from which a
 * loader can work out the next page. It goes on asking while `hasMore` is true.
 */
type LoadOptions<Option> = (query: string, loaded: readonly unknown[]) => Promise<OptionPage<Option>>;

interface GroupSelectFieldProps {
  name: string;
  loadGroups: LoadOptions<GroupOption>;
  /** Message ids. */
  placeholder: string;
  removeItemLabel: string;
  loadingMessage: string;
  noOptionsMessage: string;
}

/** Groups that are searched for and listed below. */
export function GroupSelectField({ name, loadGroups, ...messages }: GroupSelectFieldProps) {
  const translate = useMessages();
  // The form's initial values must hold an array here, as `some` and the spread below would throw
  // on undefined.
  const [{ value: chosen }, , { setValue, setTouched }] = useField<GroupOption[]>(name);
  const control = useSelectControl(name);
  // Compares ids, because a search result needn't be the same object as the group in the field.
  // The filter works on the menu alone, so `loaded` still counts the hidden groups and paging
  // doesn't shift.
  const isChosen = ({ id }: GroupOption) => chosen.some((group) => group.id === id);
  return (
    <FieldComponentWrapper>
      <SearchSelect<GroupOption>
        {...control}
        components={searchComponents}
        value={null}
        loadOptions={loadGroups}
        mapOptionsForMenu={(options) => (options as GroupOption[]).filter((option) => !isChosen(option))}
        getOptionValue={({ id }) => id}
        formatOptionLabel={({ label }, { inputValue }) => (
          <>
            <Icon name="group" /> <Highlighted text={label} query={inputValue} />
          </>
        )}
        placeholder={translate(messages.placeholder)}
        aria-label={translate(messages.placeholder)}
        loadingMessage={() => translate(messages.loadingMessage)}
        noOptionsMessage={() => translate(messages.noOptionsMessage)}
        onChange={(option) => void (option && setValue([...chosen, option]))}
        onBlur={() => void setTouched(true)}
      />
      <SelectedItemsList
        options={chosen}
        removeItemLabel={translate(messages.removeItemLabel)}
        onChange={setValue}
      />
      <FieldError name={name} />
    </FieldComponentWrapper>
  );
}
