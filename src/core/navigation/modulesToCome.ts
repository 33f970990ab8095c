/** The admin area's choice of the space whose content is shown. */
export interface SpaceManager {
  on(event: 'currentSpaceChanged', listener: () => void): () => void;
}

/**
 * Modules that the navigation controller uses and that nobody has built yet; it does without them. Whoever builds one
 * declares its type in the module's own file and takes the line out here.
 */
declare module '../registry/modules' {
  interface RegistryModules {
    'corvane.spaceMgr': SpaceManager;
  }
}
