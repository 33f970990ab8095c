/*
 * Asks the backend how many people can see a channel and hands the answer, with a loading and an
 * error flag, to the components inside through a React context. A new channel id resets the state,
 * aborts the running request and starts another.
 */
import { createContext, type ReactNode, useEffect, useState } from 'react';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';

interface ChannelAccessors {
  channelId: string;
  /** How many people can see the channel, once it is known. */
  accessorCount?: number;
  accessorLoading: boolean;
  accessorError: boolean;
}

const unknown = { accessorLoading: true, accessorError: false };

export const ChannelAccessorContext = createContext<ChannelAccessors>({ channelId: '', ...unknown });

/** Lets everything inside know how many people can see a channel. */
export function ChannelAccessorProvider({ channelId, children }: { channelId: string; children: ReactNode }) {
  const [state, setState] = useState<Omit<ChannelAccessors, 'channelId'>>(unknown);
  useEffect(() => {
    setState(unknown);
    const request = new AbortController();
    const { signal } = request;
    const finish = (accessorCount?: number) => {
      // An answer or a failure that comes after the abort belongs to the former channel and would
      // overwrite the state of the present one.
      if (signal.aborted) return;
      setState({ accessorCount, accessorLoading: false, accessorError: accessorCount === undefined });
    };
    installationsApi.getNewsChannelAccessorCount(channelId, signal).then(finish, () => finish());
    return () => request.abort();
  }, [channelId]);
  return <ChannelAccessorContext value={{ channelId, ...state }}>{children}</ChannelAccessorContext>;
}
