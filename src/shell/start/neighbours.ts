import type { PageObject } from '../../core/navigation/PageObject';

/** What only the phone app needs: push messages, deep links, the back button. */
export interface NativeUtilities {
  init(): void;
  refresh(): void;
}

/** What start-up asks of modules that it loads on demand. */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.native': NativeUtilities;
    'vel.ui.welcome': PageObject;
  }
}
