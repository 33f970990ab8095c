import { describeFailure } from '../errors/describeFailure';
import { ModuleMissingError } from '../registry/zarn';

/** Does without a module that this build doesn't hold; other failures are reported, and the app goes on too. */
export function ignoreMissing(error: unknown): undefined {
  if (error instanceof ModuleMissingError) return;
  console.error('A part of the client failed to start', describeFailure(error));
}
