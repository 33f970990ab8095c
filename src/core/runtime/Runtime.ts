import type { FileHandle } from './fileHandle';
import type { RuntimeFormData } from './RuntimeFormData';

export interface RuntimeRequest {
  method: string;
  url: URL | string;
  headers?: HeadersInit;
  body?: BodyInit | FileHandle | RuntimeFormData | null;
  credentials?: RequestCredentials;
  signal?: AbortSignal | null;
}

export type RuntimeResponse = Pick<Response, 'status' | 'headers' | 'text'>;

export interface FileRequest {
  type?: 'image' | 'video' | 'other';
  /** Fails when the phone app may not read the photos; else the user alone is told, and no answer comes. */
  rejectWithoutAccess?: boolean;
}

/** One choice of an action sheet. */
export interface SheetAction<Result = unknown> {
  title: string;
  action: () => Result | Promise<Result>;
}

export interface ActionChoice<Result = unknown> {
  /** The sheet's accessible name. */
  title: string;
  actions: SheetAction<Result>[];
}

export interface SharedItem {
  url?: string;
  title?: string;
  text?: string;
}

export interface Message {
  title: string;
  message: string;
}

export interface Question extends Message {
  confirmButtonTitle?: string;
  cancelButtonTitle?: string;
}

/** What the device does for the client; the browser and the phone app each have their own. */
export interface Runtime {
  fetch(request: RuntimeRequest): Promise<RuntimeResponse>;
  /** Lets the user choose one file; no call back when the user gives up. */
  requestFile(options: FileRequest, callback: (file: FileHandle) => void): void;
  requestFiles(options: FileRequest, callback: (files: FileHandle[]) => void): void;
  /** The chosen action's result, or null when the user cancels. */
  showActions<Result>(choice: ActionChoice<Result>): Promise<Result | null>;
  isShareAvailable(): boolean;
  share(item: SharedItem): Promise<void>;
  toast(message: string): Promise<void>;
  alert(message: Message): Promise<void>;
  confirm(question: Question): Promise<boolean>;
}
