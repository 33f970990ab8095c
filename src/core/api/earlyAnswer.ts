import { send } from '../requests/send';

let early: { path: string; answer: Promise<unknown> } | undefined;

/** Asks for a record while the code of the first page, which shows it, is still on its way. */
export function askEarly(path: string): void {
  const answer = send({ method: 'GET', endpoint: `/api/${path}` });
  // The page's own call asks again and deals with what is wrong.
  answer.catch(() => {});
  early = { path, answer };
}

/** The answer to what was asked early, for the first call that needs it. */
export function takeEarlyAnswer(path: string): Promise<unknown> | undefined {
  if (early?.path !== path) return undefined;
  const { answer } = early;
  early = undefined;
  return answer;
}

/** Drops an answer that the first page had no use for; a later page needs a newer one. */
export function dropEarlyAnswer(): void {
  early = undefined;
}
