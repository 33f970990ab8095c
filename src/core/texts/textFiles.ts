import { appEnvironment } from '../environment/appEnvironment';
import { localFilePath } from '../environment/localFilePath';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { wait } from '../util/common';
import { fetchWithRetry } from '../util/fetchWithRetry';

/** The name of the files that hold the interface's texts in a language. */
export function getTextFile(locale: string): string {
  return `ulva.${hasInformalTexts(locale) ? `${locale}_informal` : locale}.json`;
}

function hasInformalTexts(locale: string): boolean {
  const isOffered = authMgr.isClient() || authMgr.isAccessPage();
  return (
    locale === 'de_DE' && isOffered && Boolean(appEnvironment.getWhitelabelOption('useInformalLanguage'))
  );
}

/** Times after which a server that failed is asked again. */
const PAUSES_MS = [300, 1200];

/** Fetches a file of texts. Who keeps an older version of the client keeps its texts, too, for a later one may have renamed them. */
export async function fetchTexts(path: string): Promise<Response> {
  const address = localFilePath(path) + (vel.native ? '' : `?build=${vel.buildHash}`);
  for (const pause of PAUSES_MS) {
    const answer = await fetchWithRetry(address);
    if (answer.status < 500) return answer;
    await wait(pause);
  }
  return fetchWithRetry(address);
}
