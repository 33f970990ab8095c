import type { FastifyInstance } from 'fastify';
import type { AppConfig } from '../../src/core/environment/appConfig';
import type { Backend } from '../Backend';
import { originOf } from '../protocol/answers';

/** The client's configuration file; its flags are those of every session. */
export function appConfig(server: FastifyInstance, { world }: Backend): void {
  server.get('/app.json', async (request, reply): Promise<AppConfig> => {
    const origin = originOf(request);
    reply.header('Cache-Control', 'no-cache');
    return {
      appSlug: 'kesmo-one',
      appTitle: { en_US: 'Kesmo One', de_DE: 'Kesmo One' },
      branchSlug: world.branch.slug,
      branchSnapshot: world.branch,
      distConfig: { type: 'web', storeLinks: [] },
      system: {
        baseURL: origin,
        webURLs: {
          default: origin,
          videoPlayer: `${origin}/demo/video-player`,
          videoEmbedScript: `${origin}/demo/video-player.js`,
          videoPlayAPI: `${origin}/demo/videos/`,
        },
        type: 'demo',
        region: 'de',
        systemSlug: 'demo',
      },
      options: { disableRecommend: true, disableSupportPage: true },
    };
  });
}
