import type { ApiError } from '../../core/errors/ApiError';
import { defaultOnError } from './failures';

/** The same request, which shows its failure unless it has failed the time before, too. */
export function tellOnce<Input extends unknown[], Answer>(
  request: (...input: Input) => Promise<Answer>,
): (...input: Input) => Promise<Answer> {
  let hasFailed = false;
  return async (...input) => {
    try {
      const answer = await request(...input);
      hasFailed = false;
      return answer;
    } catch (error) {
      if (!hasFailed) defaultOnError(error as ApiError);
      hasFailed = true;
      throw error;
    }
  };
}
