import { QueryClient } from '@tanstack/react-query';

/**
 * Server data that components share. Hooks pass it on themselves, for components stand in many separate trees. A request
 * that fails is not repeated: the user has been told.
 */
export const queryClient = new QueryClient({ defaultOptions: { queries: { retry: false } } });
