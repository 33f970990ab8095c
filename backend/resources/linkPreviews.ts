import { basename } from 'node:path';
import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { documentOf } from '../data/documents';
import { originOf } from '../protocol/answers';
import { readerOf } from '../protocol/identity';
import { missing, ServerError } from '../protocol/ServerError';

/**
 * What stands behind an address, in the words of link-preview services. The sites that this one knows have their videos
 * under "/watch/"; all of them show the same.
 */
export function linkPreviews(server: FastifyInstance, _backend: Backend): void {
  server.get<{ Querystring: { url?: string } }>('/api/iframely', async (request) => {
    readerOf(request);
    const { url } = request.query;
    if (!url) throw missing('url');
    const address = URL.canParse(url) ? new URL(url) : undefined;
    if (!address) throw new ServerError(404, { type: 'NotFoundException', message: 'There is no such site' });
    const title = decodeURIComponent(basename(address.pathname)).replaceAll('-', ' ');
    if (!address.pathname.startsWith('/watch/')) return { type: 'link', title, url };
    const player = originOf(request) + documentOf('plant-tour.webm').url;
    return {
      type: 'video',
      title,
      url,
      html: `<iframe src="${player}" width="640" height="360" allowfullscreen></iframe>`,
      width: 640,
      height: 360,
      provider_name: address.hostname.split('.').at(-2),
    };
  });

  // The texts of a web page, as far as this service knows its site.
  server.get<{ Querystring: { url?: string } }>('/api/embedly/extract', async (request) => {
    readerOf(request);
    const { url = '' } = request.query;
    if (!/\.example$/.test(URL.canParse(url) ? new URL(url).hostname : '')) return { type: 'error', url };
    const { hostname, pathname } = new URL(url);
    const title = decodeURIComponent(basename(pathname)).replaceAll('-', ' ') || hostname;
    const description = `What ${hostname} says of ${title}.`;
    return {
      type: 'html',
      url,
      title,
      description,
      content: `<p>${title}</p>`,
      provider_name: hostname,
      language: 'en',
    };
  });
}
