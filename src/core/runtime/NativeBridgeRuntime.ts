/*
 * Maps the runtime's tasks onto the phone app's native modules and hands the rest to a
 * `WebRuntime`. Requests take the native way only when their body needs it; action sheets are
 * always the web ones. Messages and questions go through `callNative`, which turns the callbacks
 * of a native function into a promise.
 */
import { callNative, nativeModule } from '../bridge/nativeBridge';
import { isNativeBody, nativeFetch } from './nativeFetch';
import type { Runtime } from './Runtime';
import { requestNativeFile } from './requestNativeFile';
import { WebRuntime } from './WebRuntime';

const web = new WebRuntime();

/** The phone app's runtime. */
export const NativeBridgeRuntime: Runtime = {
  fetch: (request) => (isNativeBody(request.body) ? nativeFetch(request, request.body) : web.fetch(request)),

  requestFile(options, callback) {
    // Without a file the callback is not run. An error thrown by the callback is reported here as
    // well, since the catch comes after it.
    requestNativeFile(options)
      .then((file) => file && callback(file))
      .catch(reportError);
  },

  requestFiles(options, callback) {
    // The list has exactly one entry, because one file is requested at a time.
    NativeBridgeRuntime.requestFile(options, (file) => callback([file]));
  },

  showActions: (choice) => web.showActions(choice),
  isShareAvailable: () => true,

  async share({ text, title: subject, url }) {
    // The promise of `share` settles without waiting for the outcome, so callers can't learn
    // whether anything was shared.
    const nobodyWaits = () => {};
    nativeModule('share').item({ text, subject, url }, nobodyWaits, nobodyWaits);
  },

  async toast(text) {
    const notification = nativeModule('notification');
    return callNative((...ends) => notification.toast(text, ...ends));
  },

  async alert({ title, message }) {
    const notification = nativeModule('notification');
    return callNative((...ends) => notification.alert(title, message, ...ends));
  },

  async confirm({ title, message, confirmButtonTitle, cancelButtonTitle }) {
    const notification = nativeModule('notification');
    return callNative((...ends) =>
      notification.confirm(title, message, confirmButtonTitle, cancelButtonTitle, ...ends),
    );
  },
};
