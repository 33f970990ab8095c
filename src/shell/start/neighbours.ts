import type { PageObject } from '../../core/navigation/PageObject';

/** What start-up asks of modules that it loads on demand. */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.welcome': PageObject;
  }
}
