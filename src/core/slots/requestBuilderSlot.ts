/*
 * Holds the request builder that the window's bundles share; `startSession` replaces the default,
 * which points at localhost, with one that carries the session.
 */
import { RequestBuilder, type RequestBuilderAdapter } from '../requests/RequestBuilder';
import { adapterSlot } from './adapterSlot';
import { ObservableValue } from './ObservableValue';

const slot = adapterSlot(
  'corvaneApiRequestBuilder',
  () => new ObservableValue<RequestBuilderAdapter>(new RequestBuilder({ baseUrl: 'http://localhost' })),
);

export const getRequestBuilder = slot.get;
export const setRequestBuilder = slot.set;
