import type { ApiError } from '../core/errors/ApiError';
import { NoticePage } from '../shell/notice/NoticePage';
import { ConnectionNotice } from './ConnectionNotice';

declare module '../core/registry/modules' {
  interface RegistryModules {
    ErrorPage: ErrorPageObject;
  }
}

class ErrorPageObject extends NoticePage {
  readonly id = 'error';
  errorType?: string;

  override async show(error?: ApiError | null): Promise<void> {
    this.errorType = error?.type;
    await super.show();
  }

  protected render() {
    return <ConnectionNotice isOffline={this.errorType === 'req-abort-bad-connection'} />;
  }
}

/** The page that stands in for the client while the server can't be reached. */
export const ErrorPage = new ErrorPageObject();
