/**
 * Modules that the chat uses and that nobody has built yet. Whoever builds one declares its type in the module's own
 * file and takes the line out here.
 */
declare module '../core/registry/modules' {
  interface RegistryModules {
    ProfilePage: { enableToolbarManaging(): void; disableToolbarManaging(): void };
  }
}

export {};
