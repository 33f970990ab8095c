import type { ApiError } from '../core/errors/ApiError';
import type { PageObject } from '../core/navigation/PageObject';

declare module '../core/registry/modules' {
  interface RegistryModules {
    ErrorPage: typeof ErrorPage;
  }
}

/** The page that stands in for the client while the server can't be reached. */
export const ErrorPage: PageObject & { show(error?: ApiError): Promise<void> } = {
  id: 'error',
  async show(_error?: ApiError): Promise<void> {
    throw new Error('The error page is not built yet');
  },
};
