/*
 * Serves the configuration that tells a client which company it belongs to, how people sign in and
 * where other services are. It is put together anew for each request from the world's branch and
 * the request's origin, so a changed flag shows in the next answer. It asks for no session,
 * because a client needs it before anybody has signed in.
 */
import type { FastifyInstance } from 'fastify';
import type { AppConfig, StoreLinks } from '../../src/core/environment/appConfig';
import type { Backend } from '../Backend';
import { originOf } from '../protocol/answers';
import { hasPublicArea, publicToken } from '../protocol/publicArea';
import { describeSignIn } from '../show/showSession';

/** Where the phone apps can be had: in the stores, and from the company itself. */
const storeLinks: StoreLinks[] = [
  {
    type: 'customerPublicStore',
    links: [
      { platform: 'ios', link: 'https://store.example/ios/kesmo-one' },
      { platform: 'android', link: 'https://store.example/android/kesmo-one' },
    ],
  },
  {
    type: 'directDownloadPage',
    links: [
      { platform: 'ios', link: '/download/ios' },
      { platform: 'android', link: '/download/android' },
    ],
  },
];

/** The client's configuration file; its flags are those of every session. */
export function appConfig(server: FastifyInstance, { world }: Backend): void {
  server.get('/app.json', async (request, reply): Promise<AppConfig> => {
    const origin = originOf(request);
    const forcedSSO = world.branch.config?.whitelabelConfig?.forcedSSO;
    // Browsers may keep a copy, but have to ask whether it still holds before they use it.
    reply.header('Cache-Control', 'no-cache');
    // Parts that are undefined, such as ssoConfig without a forced sign-in or publicArea without
    // its flag, vanish from the JSON. The token given out here is the one that isVisiting compares
    // with.
    return {
      appSlug: 'kesmo-one',
      appTitle: { en_US: 'Kesmo One', de_DE: 'Kesmo One' },
      branchSlug: world.branch.slug,
      branchSnapshot: world.branch,
      distConfig: { type: 'web', storeLinks },
      onboarding: describeSignIn(world),
      ssoConfig: forcedSSO ? { [forcedSSO]: { type: 'OpenID', name: 'Kesmo ID' } } : undefined,
      publicArea: hasPublicArea(world) ? { apiToken: publicToken } : undefined,
      options: { useInformalLanguage: true },
      system: {
        baseURL: origin,
        webURLs: {
          default: origin,
          office: 'https://office.example',
          videoPlayer: `${origin}/demo/video-player`,
          videoEmbedScript: `${origin}/demo/video-player.js`,
          videoPlayAPI: `${origin}/demo/videos/`,
          maps: 'https://maps.example',
          slackProfiles: 'https://kesmo.slack.example/team/',
          linkedInProfiles: 'https://people.example/in/',
        },
        type: 'demo',
        region: 'de',
        systemSlug: 'demo',
      },
    };
  });
}
