import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import type { World } from '../data/World';
import { readerOf } from '../protocol/identity';
import { missing } from '../protocol/ServerError';

interface Wanted {
  sourceLocale?: string;
  targetLocale?: string;
  contents?: Record<string, unknown>;
}

/** Translates what somebody writes. The machine knows what the company has written in both languages. */
export function translations(server: FastifyInstance, { world }: Backend): void {
  server.post<{ Body: Wanted | null }>('/api/translations', async (request) => {
    readerOf(request);
    const { sourceLocale, targetLocale, contents } = request.body ?? {};
    if (!sourceLocale || !targetLocale || !contents) throw missing('contents');
    const translated = Object.entries(contents).map(([field, text]) => {
      if (typeof text !== 'string' || !text) return [field, text];
      return [field, findTranslation(world, sourceLocale, targetLocale, text) ?? mark(text, targetLocale)];
    });
    return { contents: Object.fromEntries(translated) };
  });
}

function findTranslation(world: World, source: string, target: string, text: string): string | undefined {
  const written = [...world.posts.values(), ...world.pages.values()];
  for (const { contents = {} } of written) {
    const fields = Object.entries(contents[source] ?? {});
    const [field] = fields.find(([, value]) => value === text) ?? [];
    const translation = field && (contents[target] as Record<string, unknown> | undefined)?.[field];
    if (typeof translation === 'string') return translation;
  }
  return undefined;
}

/** Says before the first word into which language the text should be translated; tags in front of it stay in front. */
const mark = (text: string, locale: string) => text.replace(/^(?:\s*<[^>]+>)*/, `$&[${locale}] `);
