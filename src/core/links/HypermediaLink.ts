import { call } from '../api/call';
import { PendingCall } from '../api/PendingCall';
import type { LinkedEntity, LinkParameter, LinkRecord } from '../records/link';
import { parseUrl } from './parseUrl';

export type LinkParameters = { [name: string]: unknown };

/** An action that the server offers on a record. */
export class HypermediaLink<Entity extends LinkedEntity = LinkedEntity> {
  readonly sessionID?: string;

  constructor(
    readonly action: string,
    readonly data: LinkRecord,
    readonly entity?: Entity,
    readonly entityRef?: string,
  ) {
    this.sessionID = entity?.sessionID;
  }

  /** Whether the action takes an input of that name. */
  hasParam(name: string): boolean {
    return Boolean(this.getParam(name));
  }

  /** The input of that name, if the action takes it. */
  getParam(name: string): LinkParameter | undefined {
    return this.parameters.find(([known]) => known === name)?.[1];
  }

  /** The inputs that offer a choice, with their values; null when the action takes none at all. */
  getEnumsParams(): { [name: string]: unknown[] } | null {
    if (!this.data.parameters) return null;
    return Object.fromEntries(
      this.parameters.flatMap(([name, { enum: values }]) => (values ? [[name, values]] : [])),
    );
  }

  /** Performs the action; inputs that are not given keep the values that the server proposes. */
  perform<Answer>(parameters: LinkParameters = {}): PendingCall<Answer> {
    const address = parseUrl(this.data.href);
    if (!address) return new PendingCall<Answer>().reject();
    const { scheme, host, path, query } = address;
    const proposed = Object.fromEntries(this.parameters.map(([name, { value }]) => [name, value]));
    const params = { ...proposed, ...parameters, ...(this.sessionID && { sessionID: this.sessionID }) };
    const { method: type = 'GET', contentType = 'application/json; charset=UTF-8' } = this.data;
    const options = { type, contentType, apiPath: '', baseURL: `${scheme}://${host}` };
    return call(`${path}${query && `?${query}`}`.replace(/^\/+/, ''), params, options, false);
  }

  performPromise<Answer>(parameters?: LinkParameters): Promise<Answer> {
    return this.perform<Answer>(parameters).then();
  }

  private get parameters(): [name: string, parameter: LinkParameter][] {
    const { parameters = [] } = this.data;
    return Array.isArray(parameters)
      ? parameters.map((parameter) => [parameter.id, parameter])
      : Object.entries(parameters);
  }
}
