/*
 * Cuts a blob into pieces of CHUNK_SIZE and posts them one after another, each with its number and
 * the total. uploadChunk repeats a piece after a thrown fetch or a status outside 2xx and 4xx,
 * pausing longer each time while online or waiting in backOnline while not. A piece that fails for
 * good ends the whole upload.
 */
import { wait } from '../../util/common';

const CHUNK_SIZE = 2_097_152;
/**
 * Counts all attempts at a piece, the first included.
 */
const MAX_RETRIES = 8;
const FIRST_WAIT = 100;
const OFFLINE_LIMIT = 120_000;

/** Sends a file piece by piece, each again when the connection or the server fails it. */
export async function uploadInChunks(url: string, file: Blob, signal?: AbortSignal): Promise<void> {
  // 2,097,153 bytes give 2 pieces, the second of 1 byte; an empty file gives 0 and sends nothing.
  const total = Math.ceil(file.size / CHUNK_SIZE);
  for (let current = 1; current <= total; current += 1) {
    await uploadChunk(url, {
      method: 'POST',
      headers: {
        'Zo24-Upload-Total-Chunks': String(total),
        'Zo24-Upload-Current-Chunk': String(current),
        'Content-Type': 'application/octet-stream',
      },
      body: file.slice((current - 1) * CHUNK_SIZE, current * CHUNK_SIZE),
      signal,
    });
  }
}

async function uploadChunk(url: string, request: RequestInit): Promise<void> {
  let failure: unknown;
  let pause = FIRST_WAIT;
  for (let attempt = 1; attempt <= MAX_RETRIES; attempt += 1) {
    // Stays 0 when fetch throws, which matches neither status check and so leads to another
    // attempt.
    let status = 0;
    try {
      ({ status } = await fetch(url, request));
    } catch (error) {
      failure = error;
    }
    // An upload that was given up neither succeeds nor fails.
    if (request.signal?.aborted) return new Promise(() => {});
    if (status >= 200 && status < 300) return;
    if (status >= 400 && status < 500) throw new Error(`Failed to upload video with status ${status}`);
    if (attempt === MAX_RETRIES) break;
    if (navigator.onLine) {
      await wait(pause);
      pause *= 2;
    } else {
      await backOnline();
    }
  }
  throw failure ?? new Error('Upload failed');
}

function backOnline(): Promise<void> {
  return new Promise((resolve, reject) => {
    const isOnline = () => {
      clearTimeout(timer);
      resolve();
    };
    // Running out of time rejects through uploadChunk and ends the upload, whatever attempts are
    // left.
    const timer = setTimeout(() => {
      window.removeEventListener('online', isOnline);
      reject(new Error('Upload failed - network is offline'));
    }, OFFLINE_LIMIT);
    window.addEventListener('online', isOnline, { once: true });
  });
}
