/*
 * Lets the user choose between news pages and channels, then search for one of that kind. The
 * form's sourceType picks an entry of the sources table, which gives the single select its field
 * name, loader and placeholder.
 */
import { useFormikContext } from 'formik';
import {
  loadChannelName,
  loadManagedChannelOptions,
  loadNewsPageName,
  loadNewsPageOptions,
  type SourceOption,
} from '../../frame/options';
import { AsyncSelectField } from '../../kit/AsyncSelectField';
import { RadioField } from '../../kit/RadioField';
import { useStoredNames } from '../../kit/useStoredNames';
import { type NewsSourceForm, NewsSourceType } from './newsSource';

/**
 * The keys are the values of sourceType, and the names are fields of NewsSourceForm.
 */
const sources = {
  page: { name: 'newsPageId', loadOptions: loadNewsPageOptions, placeholder: 'Search news page...' },
  channel: { name: 'channelId', loadOptions: loadManagedChannelOptions, placeholder: 'Search channel...' },
};

/** A choice between news pages and channels, and one of them. */
export function NewsSourcePicker() {
  const { sourceType } = useFormikContext<NewsSourceForm>().values;
  // Both fields are looked up whichever type is chosen: the form holds a choice for each, and
  // hooks have to run in the same order on every render.
  useStoredNames<SourceOption>('newsPageId', loadNewsPageName);
  useStoredNames<SourceOption>('channelId', loadChannelName);
  const { name, loadOptions, placeholder } = sources[sourceType];
  return (
    <div style={{ width: '100%' }}>
      <RadioField name="sourceType" value={NewsSourceType.PAGE} label="News Page" />
      <RadioField name="sourceType" value={NewsSourceType.CHANNEL} label="Channel" />
      <AsyncSelectField<SourceOption>
        // What was typed for the other type means nothing here.
        key={sourceType}
        isClearable
        aria-label={placeholder}
        {...{ name, loadOptions, placeholder }}
      />
    </div>
  );
}
