import { useEffect, useRef, useState } from 'react';
import { api } from '../../../core/api/api';
import { WebFileHandle } from '../../../core/runtime/WebFileHandle';
import { getMaxFileUploadSize } from '../../../toolkit/text/uploadLimits';
import { getRefusal } from '../../../toolkit/upload/sendUpload';
import { useWaitFor } from '../../frame/ConfigForm';

const cancelled = new Error('The upload was cancelled');

interface UploadState {
  status?: 'running' | 'failed';
  /** Why a file was refused before it was sent, as a text for the user. */
  refusal?: string;
}

/** Stores a file, for which "OK" waits. The upload ends with its component, or when somebody cancels it. */
export function useUpload() {
  const waitFor = useWaitFor();
  const [state, setState] = useState<UploadState>({});
  const cancel = useRef(() => {});
  useEffect(() => () => cancel.current(), []);

  /** `read` completes what the address stands for; `onDone` gets it, unless the upload has been cancelled. */
  function upload<Result>(
    file: File,
    read: (address: string) => Result | Promise<Result>,
    onDone: (result: Result) => void,
  ): void {
    const handle = new WebFileHandle(file, file.name);
    const refusal = getRefusal(handle, {
      accepts: '*',
      allowedFileSize: getMaxFileUploadSize(),
      checkFileSize: true,
    });
    if (refusal) {
      setState({ status: 'failed', refusal });
      return;
    }
    const call = api.uploadMedia(null, handle);
    const work = new Promise<Result>((resolve, reject) => {
      cancel.current = () => {
        reject(cancelled);
        call.abort();
      };
      call.then(({ resourceInfo }) => read(resourceInfo.url)).then(resolve, reject);
    });
    const end = (result: Result) => {
      setState({});
      onDone(result);
    };
    const fail = (error: unknown) => {
      setState(error === cancelled ? {} : { status: 'failed' });
      if (error !== cancelled) throw error;
    };
    setState({ status: 'running' });
    waitFor(work.then(end, fail));
  }

  return { ...state, upload, cancel: () => cancel.current() };
}
