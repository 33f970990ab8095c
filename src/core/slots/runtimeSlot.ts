/*
 * Shares one runtime among the window's bundles, a `WebRuntime` until `setRuntime` replaces it,
 * and passes on the runtime's types and file helpers so that callers can import them here.
 */
import type { Runtime } from '../runtime/Runtime';
import { WebRuntime } from '../runtime/WebRuntime';
import { adapterSlot } from './adapterSlot';
import { ObservableValue } from './ObservableValue';

export { type FileHandle, isFileHandle, UploadBodyKind } from '../runtime/fileHandle';
export type { Runtime, RuntimeRequest, RuntimeResponse } from '../runtime/Runtime';
export { isRuntimeFormData, RuntimeFormData } from '../runtime/RuntimeFormData';

const slot = adapterSlot('runtime', () => new ObservableValue<Runtime>(new WebRuntime()));

export const getRuntime = slot.get;
export const setRuntime = slot.set;
