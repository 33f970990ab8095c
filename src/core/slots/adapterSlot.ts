import type { ObservableValue } from './ObservableValue';

/** Stores that another bundle may have put on the window before this one asked for the slot. */
const globalStores: Partial<Record<string, string>> = {
  client: 'clientAdapterStore',
  i18n: 'i18nAdapterStore',
  navigation: 'navigationAdapterStore',
  corvaneApiRequestBuilder: 'corvaneApiRequestBuilderStore',
  theme: 'themeStore',
  growl: 'GrowlStore',
  featureFlags: 'featureFlagsStore',
};

declare global {
  interface Window {
    adapters?: Record<string, unknown>;
  }
}

/** The window's holder of that name, shared by every bundle in the window; the first to ask makes it. */
export function adapterSlot<T>(name: string, makeDefault: () => ObservableValue<T>): ObservableValue<T> {
  if (typeof window === 'undefined') return makeDefault();
  window.adapters ??= {};
  if (!window.adapters[name]) {
    const existing = (window as unknown as Record<string, unknown>)[globalStores[name] ?? ''];
    window.adapters[name] = typeof existing === 'object' && existing !== null ? existing : makeDefault();
  }
  return window.adapters[name] as ObservableValue<T>;
}
