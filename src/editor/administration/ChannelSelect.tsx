import { useEffect, useState } from 'react';
import type { Installation } from '../../core/records/installation';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { Loader } from '../../toolkit/loader/Loader';
import { defaultOnError } from '../../toolkit/ui/failures';
import { spaceMgr } from '../spaces/SpaceMgr';

export type ChannelChoice = Pick<Installation, 'id' | 'visibleInPublicArea'>;

interface ChannelSelectProps {
  text: string;
  /** Where the posts are now; only channels for the same kind of posts are offered. */
  channel: Installation;
  withOwn: boolean;
  choose: (choice?: ChannelChoice) => void;
}

/** Lets an editor choose a channel of the current space. */
export function ChannelSelect({ text, channel, withOwn, choose }: ChannelSelectProps) {
  const translate = useTranslate();
  const [channels, setChannels] = useState<Installation[]>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the dialog asks once.
  useEffect(() => {
    const take = (found: Installation[]) => {
      const offered = found.filter(
        ({ id, config, contentType }) =>
          config && contentType === channel.contentType && (withOwn || id !== channel.id),
      );
      setChannels(offered);
      choose(offered.find(({ id }) => id === channel.id) ?? offered[0]);
    };
    spaceMgr.getInstallations('news').then(
      ({ data }) => take(data),
      (error) => {
        defaultOnError(error);
        take([]);
      },
    );
  }, []);
  if (!channels) return <Loader asRelative />;
  if (channels.length === 0) return <p>{translate('editor.toolbar.post.channel.error')}</p>;
  return (
    <>
      <p>{text}</p>
      <div className="input-group select select-channel">
        <select
          aria-label={text}
          defaultValue={withOwn ? channel.id : undefined}
          onChange={({ target }) => choose(channels.find(({ id }) => id === target.value))}
        >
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
