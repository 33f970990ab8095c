import type { ApiError } from '../../core/errors/ApiError';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { ConnectionNotice } from './ConnectionNotice';

class ErrorPageObject extends ComponentPage {
  /** The usual one may invite visitors to sign in, which needs the server. */
  override readonly frame = null;
  private errorType?: string;

  override async show(error?: ApiError | PageData | null): Promise<void> {
    this.errorType = error?.type as string;
    await super.show();
  }

  protected override getIsOverlay() {
    return false;
  }

  protected override getHeader() {
    return null;
  }

  override render() {
    return (
      <div className="page-content scrolling">
        <ConnectionNotice isOffline={this.errorType === 'req-abort-bad-connection'} />
      </div>
    );
  }
}

/** The page that stands in for the client while the server can't be reached. */
export const ErrorPage = new ErrorPageObject('error');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    ErrorPage: ErrorPageObject;
  }
}
