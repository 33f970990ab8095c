import type { BuiltRequest, RequestBuilderAdapter, RequestDescription } from '../requests/RequestBuilder';
import { getRequestBuilder } from '../slots/requestBuilderSlot';
import { getRuntime, setRuntime } from '../slots/runtimeSlot';
import { isFileHandle } from './fileHandle';
import { NativeBridgeRuntime } from './NativeBridgeRuntime';
import type { RuntimeRequest } from './Runtime';
import { isRuntimeFormData } from './RuntimeFormData';
import { updateTheme } from './updateTheme';

/** A request builder of older clients: it takes the body as `content` and may keep the address apart. */
interface OldRequestBuilder extends Omit<RequestBuilderAdapter, 'buildRequest'> {
  buildRequest(
    description: Omit<RequestDescription, 'body'> & { content?: unknown },
  ): BuiltRequest | OldRequest;
}
interface OldRequest {
  url: URL;
  request: Omit<BuiltRequest, 'url'>;
}

/** Lets a separately built bundle run in any client: gives the client what it lacks and returns its request builder. */
export function applyBackwardsCompatibility(): RequestBuilderAdapter {
  const { nativeBridge } = window;
  if (nativeBridge && !nativeBridge.fake && getRuntime() !== NativeBridgeRuntime) {
    setRuntime(NativeBridgeRuntime);
  }
  updateTheme();
  const builder = getRequestBuilder();
  return (builder.version ?? 0) < 2 ? adapt(builder as OldRequestBuilder) : builder;
}

function adapt(builder: OldRequestBuilder): RequestBuilderAdapter {
  const build = (description: Parameters<OldRequestBuilder['buildRequest']>[0]): BuiltRequest => {
    const result = builder.buildRequest(description);
    return 'request' in result ? { url: result.url, ...result.request } : result;
  };
  return {
    version: 2,
    buildUrl: (description) => builder.buildUrl(description),
    buildRequest({ body, ...description }) {
      if (!isFileHandle(body) && !isRuntimeFormData(body)) return build({ ...description, content: body });
      // The old builder doesn't know picked files. A form, for which it sets the same headers, stands in.
      const request = build({ ...description, content: new FormData() });
      return { ...request, body: body as RuntimeRequest['body'] };
    },
  };
}
