/*
 * Loads the news channels of the current space, keeps those that fit the post's content type and
 * shows them in a select. The channel that counts as chosen is worked out on each render from the
 * list and the chosen id, and an effect reports it to the caller whenever its id changes.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { queryClient } from '../../core/cache/queryClient';
import type { Installation } from '../../core/records/installation';
import { zarn } from '../../core/registry/zarn';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';

export type ChannelChoice = Pick<Installation, 'id' | 'visibleInPublicArea'>;

interface ChannelSelectProps {
  text: string;
  /** Where the posts are now; only channels for the same kind of posts are offered. */
  channel: Installation;
  withOwn: boolean;
  /**
   * Gets undefined as long as no channel is chosen, as on the first run without a loaded list, or
   * when none fits.
   */
  choose: (choice?: ChannelChoice) => void;
}

async function loadChannels(): Promise<Installation[]> {
  const spaceMgr = await zarn.load('corvane.spaceMgr');
  await spaceMgr.start();
  return (await spaceMgr.getInstallations('news')).data;
}

/** Lets an editor choose a channel of the current space. */
export function ChannelSelect({ text, channel, withOwn, choose }: ChannelSelectProps) {
  const translate = useTranslate();
  const query = { queryKey: ['editor', 'channels'], queryFn: loadChannels, gcTime: 0 };
  const { data, isFetching, refetch } = useQuery(query, queryClient);
  const [chosenID, setChosenID] = useState(withOwn ? channel.id : undefined);
  const channels = data?.filter(
    ({ id, config, contentType }) =>
      config && contentType === channel.contentType && (withOwn || id !== channel.id),
  );
  // An id that is missing from the list gives way to the first channel. Without withOwn the id
  // starts as undefined, so of channels a and b, a is reported before the editor touches the
  // select.
  const chosen = channels?.find(({ id }) => id === chosenID) ?? channels?.[0];
  // biome-ignore lint/correctness/useExhaustiveDependencies: the dialog hears of another choice only.
  useEffect(() => choose(chosen), [chosen?.id]);

  // A repeated request sets isFetching as well, so a click on reload replaces the error with the
  // loader.
  if (isFetching) return <Loader asRelative />;
  if (!channels) return <ErrorBlankSlate onReloadClick={() => void refetch()} />;
  const isEmpty = channels.length === 0;
  return (
    <>
      {!isEmpty && <p>{text}</p>}
      <div className={`input-group select-channel ${isEmpty ? 'disabled' : 'select'}`}>
        <select
          aria-label={text}
          disabled={isEmpty}
          value={chosen?.id}
          onChange={({ target }) => setChosenID(target.value)}
        >
          {isEmpty && <option>{translate('editor.toolbar.post.channel.error')}</option>}
          {channels.map(({ id, config }) => (
            <option key={id} value={id}>
              {i18n.getContent(config?.localization)?.title}
            </option>
          ))}
        </select>
      </div>
    </>
  );
}
