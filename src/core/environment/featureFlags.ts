import type { FeatureFlag } from './FeatureFlag';

class FeatureFlagStore {
  private flags = new Set<string>();

  /** Whether the branch has the flag on. */
  has(flag: FeatureFlag): boolean {
    return this.flags.has(flag);
  }

  get currentFlags(): Iterable<string> {
    return this.flags;
  }

  /** Replaces all flags: first by those of the app configuration, then by those of each session answer. */
  setDeployedFlags(flags: Iterable<string>): void {
    this.flags = new Set(flags);
  }
}

/** The branch's feature flags. */
export const featureFlags = new FeatureFlagStore();
