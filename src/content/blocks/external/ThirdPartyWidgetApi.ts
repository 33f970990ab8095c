import { ApiClient } from '../../../core/requests/ApiClient';
import { path } from '../../../core/requests/path';

/** A script of another maker, with the names of the blocks that it brings and of what is stored with them. */
export interface ThirdPartyWidget {
  id?: string;
  url?: string;
  elements?: string[];
  attributes?: string[];
}

/** The blocks of other makers that a branch uses. */
export class ThirdPartyWidgetApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api' });
  }

  async getWidgets(): Promise<ThirdPartyWidget[]> {
    // Pages do without them when the connection is lost, and tell of that themselves.
    const request = { endpoint: '/widgets', disableDefaultErrorHandling: true };
    return (await this.get<{ data?: ThirdPartyWidget[] } | undefined>(request))?.data ?? [];
  }

  createWidget(url: string, elements: string[], attributes: string[]): Promise<unknown> {
    return this.post({ endpoint: '/branch/widgets', body: { url, elements, attributes } });
  }

  updateWidget(id: string, url: string, elements: string[], attributes: string[]): Promise<unknown> {
    return this.put({ endpoint: path`/branch/widgets/${id}`, body: { url, elements, attributes } });
  }

  deleteWidget(id: string): Promise<unknown> {
    return this.delete({ endpoint: path`/branch/widgets/${id}` });
  }
}
