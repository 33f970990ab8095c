/*
 * Draws the fields of the news feed form and keeps those that depend on each other consistent. It
 * holds no state of its own: the current values come from the Formik context, and the fields write
 * back to it under their names. Two effects reset values that the chosen source or type of display
 * rules out. The form type and the hints are exported because the dialog converts and checks the
 * same form and lists the hints among its messages.
 */
import { useFormikContext } from 'formik';
import { useEffect } from 'react';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { AdvancedConfigSection } from '../../kit/AdvancedConfigSection';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { ConfigSelectField } from '../../kit/ConfigSelectField';
import { FormRow } from '../../kit/FormRow';
import { LayoutChooserField } from '../../kit/LayoutChooserField';
import { RadioField } from '../../kit/RadioField';
import { TextField } from '../../kit/TextField';
import { ToggleSwitchField } from '../../kit/ToggleSwitchField';
import { NewsSourcePicker } from '../newsSource/NewsSourcePicker';
import type { NewsSourceForm } from '../newsSource/newsSource';

export interface NewsFeedForm extends NewsSourceForm {
  scrolling: 'endless' | 'limited';
  /**
   * Counts only while scrolling is limited. For an endless feed the field is hidden, and fromForm
   * stores no limit.
   */
  postCount: number;
  /** One post after another, or each channel with its newest ones. */
  feedType: 'posts' | 'dashboard';
  /**
   * Zero or more. The field is locked while the feed type is the dashboard, and the rules require
   * a number only for posts.
   */
  offset: number;
  showChannelNames: boolean;
  /** Whether a link below leads to the whole source. */
  showAllPosts: boolean;
  /**
   * Required while showAllPosts is on. Turning the switch off leaves the text in the form, so
   * turning it on again brings it back.
   */
  showAllPostsLabel: string;
  /**
   * One of the keys of the highlighting table in newsFeedDialog, which the rules check.
   */
  layout: string;
}

export const hints = {
  sorting: { content: 'Sorting: hint', ariaLabel: 'Sorting: hint in one line' },
  offset: { content: 'Skip posts: hint', ariaLabel: 'Skip posts: hint in one line' },
  layout: { content: 'This layout setting is only applied to posts from "Article" type channels.' },
};

const feedTypes = [
  { value: 'posts', label: 'Recent News (sorted chronologically)' },
  { value: 'dashboard', label: 'Top News (sorted by channels)' },
];

/** Which posts a feed shows, how many of them, and how. */
export function NewsFeedWidgetConfig() {
  const translate = useMessages();
  const { values, setFieldValue } = useFormikContext<NewsFeedForm>();
  const { sourceType, channelId, scrolling, feedType, showAllPosts } = values;
  const isChannel = sourceType === 'channel';
  const isEndless = scrolling === 'endless';
  // The sorting field is disabled for a channel, so a dashboard value chosen earlier for a news
  // page could no longer be changed there and would be stored. Going back to a news page doesn't
  // restore the dashboard.
  useEffect(() => {
    if (isChannel) void setFieldValue('feedType', 'posts');
  }, [isChannel, setFieldValue]);
  // The switch is disabled while scrolling is endless, so it has to be turned off here. Otherwise
  // a feed changed from limited to endless would still show the field for the link text and store
  // the link.
  useEffect(() => {
    if (isEndless) void setFieldValue('showAllPosts', false);
  }, [isEndless, setFieldValue]);

  // The layout row needs a channel whose option says it holds articles. An option made from a
  // stored ID has no content type, so the row stays hidden until a fuller option takes its place.
  return (
    <>
      <BaseConfigSection>
        <BaseSectionTitle>{translate('News feed settings')}</BaseSectionTitle>
        <FormRow label="Source" asGroup>
          <NewsSourcePicker />
        </FormRow>
        <FormRow label="Type of display" asGroup>
          <div style={{ width: '100%' }}>
            <RadioField name="scrolling" value="endless" label="Infinite scrolling" />
            <RadioField name="scrolling" value="limited" label="Limit number of posts" />
            {!isEndless && (
              <TextField
                name="postCount"
                type="number"
                min={1}
                placeholder="Number of posts"
                aria-label="Number of posts"
              />
            )}
          </div>
        </FormRow>
      </BaseConfigSection>
      <AdvancedConfigSection>
        <FormRow label="Sorting" hint={hints.sorting}>
          <ConfigSelectField name="feedType" options={feedTypes} disabled={isChannel} />
        </FormRow>
        <FormRow label="Skip posts" hint={hints.offset}>
          <TextField name="offset" type="number" min={0} disabled={feedType === 'dashboard'} />
        </FormRow>
        <FormRow label="Show channel names">
          <ToggleSwitchField name="showChannelNames" />
        </FormRow>
        <FormRow label="Show all posts" asGroup>
          <div style={{ width: '100%' }}>
            <ToggleSwitchField name="showAllPosts" ariaLabel="Show all posts" disabled={isEndless} />
            {showAllPosts && (
              <TextField name="showAllPostsLabel" placeholder="Link text" aria-label="Show all posts label" />
            )}
          </div>
        </FormRow>
        {isChannel && channelId?.contentType === 'articles' && (
          <FormRow label="Layout" hint={hints.layout} asGroup wrapContent>
            <LayoutChooserField name="layout" />
          </FormRow>
        )}
      </AdvancedConfigSection>
    </>
  );
}
