/*
 * Plays both sides of a video service: the platform, which collects pieces and hands out videos,
 * and the branch's server, which opens and closes uploads and gives out tokens. An upload begins
 * as an empty list in world.videoUploads, fills through the address returned with its id, and ends
 * when the branch's route joins the pieces into one stored file. To play a video, a signed-in
 * reader asks for a token, and the player sends it along with the video's id. Both sides derive
 * that token with the same function.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { idOf, newId } from '../data/ids';
import { storeFile } from '../data/storeFile';
import { originOf } from '../protocol/answers';
import { readerOf } from '../protocol/identity';
import { missing, notFound } from '../protocol/ServerError';

/**
 * This limits one piece, not the video: 5 MiB need at least three pieces.
 */
const largestPiece = 2 * 1024 * 1024;
/**
 * Reads a counter from the headers: `total-chunks` stands for `zo24-upload-total-chunks`. Headers
 * are text, hence the conversion; an absent one gives NaN.
 */
const header = ({ headers }: FastifyRequest, name: string) => Number(headers[`zo24-upload-${name}`]);

/** The outside video platform: it takes videos in pieces from anybody who knows the address of an upload. */
export async function videoPlatform(server: FastifyInstance, { world, switches }: Backend): Promise<void> {
  switches.apply(server, (request) => `chunk ${header(request, 'current-chunk')}`);
  // From here on only `application/octet-stream` has a parser, so Fastify refuses a body of
  // another type before the handler runs.
  server.removeAllContentTypeParsers();
  server.addContentTypeParser(
    'application/octet-stream',
    { parseAs: 'buffer', bodyLimit: largestPiece },
    async (_request: unknown, body: Buffer) => body,
  );

  server.post<{ Params: { id: string }; Body: Buffer }>('/demo/videos/:id', async (request, reply) => {
    const pieces = world.videoUploads.get(request.params.id);
    if (!pieces) throw notFound('Upload');
    // Setting the length to the announced total keeps room for pieces still to come, in whatever
    // order they arrive. If piece 2 of 3 comes first, the list is a hole, the piece and a hole,
    // which the closing request can detect.
    pieces.length = header(request, 'total-chunks');
    // Pieces are counted from 1, the list from 0. A piece that is sent again replaces the earlier
    // one.
    pieces[header(request, 'current-chunk') - 1] = request.body;
    return reply.code(204).send();
  });
}

/** The platform's script for websites, which puts its player into an element of the page. */
export function videoPlayer(server: FastifyInstance, { world }: Backend): void {
  // The server fills nothing into this text: id, token and address come from whoever calls
  // addPlayerById in the browser. `success` gets the controls at once, perhaps before anything has
  // loaded, which is why getBufferedTime checks the length first: `buffered.end(0)` throws on an
  // empty range.
  server.get('/demo/video-player.js', async (_request, reply) =>
    reply.type('text/javascript').send(`window.VideoPlayer = {
  Collection: {
    addPlayerById(id, { success, parameters: { videoId, token, apiUrl } }) {
      const video = document.createElement('video');
      Object.assign(video, { src: apiUrl + videoId + '?token=' + (token ?? ''), controls: true, playsInline: true });
      video.style.cssText = 'display: block; width: 100%; height: 100%';
      document.getElementById(id).replaceChildren(video);
      success({
        registerEventListener: (type, listener) => video.addEventListener(type, listener),
        play: () => video.play(),
        pause: () => video.pause(),
        stop: () => video.pause(),
        forward: (seconds) => { video.currentTime = seconds; },
        setVolume: (volume) => { video.volume = volume; },
        togglemute: () => { video.muted = !video.muted; },
        setPlaybackRate: (rate) => { video.playbackRate = rate; },
        setLoop: (isLoop) => { video.loop = isLoop; },
        getDuration: () => video.duration,
        getCurrentTime: () => video.currentTime,
        getBufferedTime: () => (video.buffered.length ? video.buffered.end(0) : 0),
      });
    },
  },
};`),
  );

  // Only who has asked the branch's server for a token sees the video.
  server.get<{ Params: { id: string }; Querystring: { token?: string } }>(
    '/demo/videos/:id',
    async (request, reply) => {
      const { id } = request.params;
      // A wrong or absent token gets a 404, as if there were no such video.
      if (request.query.token !== tokenFor(id)) throw notFound('Video');
      // Uploads are keyed by file name while the address has the bare id, so `abc` finds
      // `abc.mp4`. The redirect leaves sending the bytes to the media route.
      const file = [...world.uploads.keys()].find((name) => name.split('.')[0] === id);
      return reply.redirect(`/media/video/upload/${file}`);
    },
  );
}

/**
 * Computed from the id instead of being stored, so the route that gives out a token and the one
 * that checks it need no shared list. This requires idOf to return the same value for the same
 * text.
 */
const tokenFor = (videoID: string) => idOf(`video token ${videoID}`);

/** What the branch's own server knows of that platform; only branches with the flag use it. */
export function movingImage(server: FastifyInstance, { world }: Backend): void {
  server.get('/api/movingimage/clientconfig', async () => {
    if (!world.branch.config?.flags?.includes('moving_image')) throw notFound('Configuration');
    return { uploadEnabled: true, whitelabelDomain: 'videos.kesmo.example' };
  });

  server.post<{ Body: { videoId?: string } }>('/api/movingimage/token', async (request) => {
    readerOf(request);
    const { videoId } = request.body;
    if (!videoId) throw missing('videoId');
    return { playerId: 'kesmo', token: tokenFor(videoId) };
  });

  server.post('/api/movingimage/upload', async (request) => {
    readerOf(request);
    const uploadId = newId();
    // The empty list marks the upload as open. Without it, both the pieces and the closing request
    // would get a 404.
    world.videoUploads.set(uploadId, []);
    return { uploadId, uploadUrl: `${originOf(request)}/demo/videos/${uploadId}` };
  });

  server.post<{ Params: { id: string }; Body: { fileName: string } }>(
    '/api/movingimage/upload/:id',
    async (request) => {
      readerOf(request);
      const { id } = request.params;
      const pieces = world.videoUploads.get(id);
      if (!pieces) throw notFound('Upload');
      // A piece that never came is a hole in the list.
      if (Array.from(pieces).includes(undefined as never)) throw missing('chunk');
      // Closes the upload before the file is stored, so later pieces or a second closing request
      // get a 404. A request that failed on a hole never came this far: the client can send the
      // piece and close again.
      world.videoUploads.delete(id);
      const name = request.body.fileName;
      // The pieces arrive as plain bytes, so the name's ending has to decide; whatever isn't
      // `.mov` counts as MP4.
      const mimeType = name.endsWith('.mov') ? 'video/quicktime' : 'video/mp4';
      const record = storeFile(world, 'video', { name, mimeType, bytes: Buffer.concat(pieces) });
      // A record id of `abc.mp4` gives `movingimage:abc`. The part before the first dot is what
      // the platform's route compares when it looks for the file.
      return { ...record, publicID: `movingimage:${record.id?.split('.')[0]}` };
    },
  );
}
