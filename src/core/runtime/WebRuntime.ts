import type { FileHandle } from './fileHandle';
import type { ActionChoice, FileRequest, Runtime, RuntimeRequest, RuntimeResponse } from './Runtime';

/** The browser's runtime. */
export class WebRuntime implements Runtime {
  fetch(_request: RuntimeRequest): Promise<RuntimeResponse> {
    throw new Error('not there yet');
  }

  requestFile(_options: FileRequest, _callback: (file: FileHandle) => void): void {
    throw new Error('not there yet');
  }

  requestFiles(_options: FileRequest, _callback: (files: FileHandle[]) => void): void {
    throw new Error('not there yet');
  }

  showActions<Result>(_choice: ActionChoice<Result>): Promise<Result | null> {
    throw new Error('not there yet');
  }

  isShareAvailable(): boolean {
    throw new Error('not there yet');
  }

  share(_item: { url?: string; title?: string; text?: string }): Promise<void> {
    throw new Error('not there yet');
  }

  toast(_message: string): Promise<void> {
    throw new Error('not there yet');
  }

  alert(_message: { title: string; message: string }): Promise<void> {
    throw new Error('not there yet');
  }

  confirm(_question: {
    title: string;
    message: string;
    confirmButtonTitle?: string;
    cancelButtonTitle?: string;
  }): Promise<boolean> {
    throw new Error('not there yet');
  }
}
