import { useEffect, useRef, useState } from 'react';
import { api } from '../../../core/api/api';
import { WebFileHandle } from '../../../core/runtime/WebFileHandle';
import { useWaitFor } from '../../frame/ConfigForm';

const cancelled = new Error('The upload was cancelled');

/** Stores a file, for which "OK" waits. The upload ends with its component, or when somebody cancels it. */
export function useUpload() {
  const waitFor = useWaitFor();
  const [status, setStatus] = useState<'running' | 'failed'>();
  const cancel = useRef(() => {});
  useEffect(() => () => cancel.current(), []);

  /** `read` completes what the address stands for; `onDone` gets it, unless the upload has been cancelled. */
  function upload<Result>(
    file: File,
    read: (address: string) => Result | Promise<Result>,
    onDone: (result: Result) => void,
  ): void {
    const call = api.uploadMedia(null, new WebFileHandle(file, file.name));
    const work = new Promise<Result>((resolve, reject) => {
      cancel.current = () => {
        reject(cancelled);
        call.abort();
      };
      call.then(({ resourceInfo }) => read(resourceInfo.url)).then(resolve, reject);
    });
    const end = (result: Result) => {
      setStatus(undefined);
      onDone(result);
    };
    setStatus('running');
    waitFor(work.then(end, (error) => setStatus(error === cancelled ? undefined : 'failed')));
  }

  return { status, upload, cancel: () => cancel.current() };
}
