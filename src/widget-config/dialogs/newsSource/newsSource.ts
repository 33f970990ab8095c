import { object, string } from 'yup';
import type { SourceOption } from '../../frame/options';
import type { MessageKeys } from '../../frame/WidgetDialog';
import { UNNAMED } from '../../kit/useStoredNames';

/** Where the posts of a widget come from, or go to: a news page, or one channel. */
export const NewsSourceType = { PAGE: 'page', CHANNEL: 'channel' } as const;

export interface NewsSourceForm {
  sourceType: 'page' | 'channel';
  /** The choice for the other type stays until the dialog closes. */
  newsPageId: SourceOption | null;
  channelId: SourceOption | null;
}

type Id = string | number | boolean;

const toOption = (id?: Id) => (id ? { value: String(id), label: UNNAMED } : null);

export function toNewsSource(values?: { newspageId?: Id; channelId?: Id }): NewsSourceForm {
  const isChannel = values && !values.newspageId;
  return {
    sourceType: isChannel ? NewsSourceType.CHANNEL : NewsSourceType.PAGE,
    newsPageId: toOption(values?.newspageId),
    channelId: toOption(values?.channelId),
  };
}

export const fromNewsSource = ({ sourceType, newsPageId, channelId }: NewsSourceForm) => ({
  newspageId: sourceType === NewsSourceType.PAGE ? newsPageId?.value : undefined,
  channelId: sourceType === NewsSourceType.CHANNEL ? channelId?.value : undefined,
});

export function newsSourceRules(translate: (id: string) => string) {
  const optionFor = (type: string, label: string) =>
    object({ value: string().required().label(label), label: string().required().label(label) })
      .default(undefined)
      .label(label)
      .when('sourceType', ([chosen], option) => (chosen === type ? option.required() : option.nullable()));
  return {
    sourceType: string().oneOf(Object.values(NewsSourceType)).required(),
    newsPageId: optionFor(NewsSourceType.PAGE, translate('News Page')),
    channelId: optionFor(NewsSourceType.CHANNEL, translate('Channel')),
  };
}

/** The texts of the picker, which each widget has under keys of its own. */
export const newsSourceMessages = (prefix: string): MessageKeys => ({
  Source: `${prefix}.source`,
  'News Page': `${prefix}.source-type.page`,
  Channel: `${prefix}.source-type.channel`,
  'Search channel...': `${prefix}.source.channel.placeholder`,
  'Search news page...': `${prefix}.source.page.placeholder`,
});
