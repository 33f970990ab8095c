import { QueryClient } from '@tanstack/react-query';
import { isGone } from '../errors/ApiError';

/**
 * Server data that components share. Hooks pass it on themselves, for components stand in many separate trees. A request
 * that fails is not repeated: the user has been told.
 */
export const queryClient = new QueryClient({ defaultOptions: { queries: { retry: false } } });

/** For what is worth another try, three of them: what the server doesn't have or give it won't a second later, either. */
export const retryUnlessMissing = (failures: number, error: unknown): boolean =>
  failures < 3 && !isGone(error);
