import { MS_PER_MINUTE } from "../format/milliseconds";
import { isRefusal } from "./api-error";

/** The marks of the attempts whose outcome is unknown. */
export interface UnansweredAttempts<Mark> {
  get: (key: string) => Mark | undefined;
  set: (key: string, mark: Mark) => unknown;
  delete: (key: string) => unknown;
}

interface Creation<Request, Made, Mark> {
  create: (request: Request) => Promise<Made>;
  /** Taken before an attempt, so that `find` can leave out what was there already. Without a mark nothing is looked for. */
  getMark: (request: Request) => Mark | undefined | Promise<Mark>;
  /** Reads from the service what an attempt has made since its mark. */
  find: (request: Request, mark: Mark) => Promise<Made | undefined>;
  /** Requests with the same key are attempts at the same thing. */
  getKey?: (request: Request) => string;
}

/** A mark for things that say when they were made. This computer's clock may differ from the service's. */
export const markTime = (): string => new Date(Date.now() - 5 * MS_PER_MINUTE).toISOString();

/**
 * Creates a thing once, although the response may be lost after the service has done its work: the thing is looked for
 * after such a failure, and again before the user's next attempt is sent.
 */
export function createOnce<Request, Made, Mark>({
  create,
  getMark,
  find,
  getKey = JSON.stringify,
}: Creation<Request, Made, Mark>) {
  const ownAttempts = new Map<string, Mark>();
  return async (request: Request, attempts: UnansweredAttempts<Mark> = ownAttempts): Promise<Made> => {
    const key = getKey(request);
    const earlierMark = attempts.get(key);
    let made = earlierMark === undefined ? undefined : await find(request, earlierMark);
    if (made === undefined) {
      const mark = earlierMark ?? (await getMark(request));
      if (mark !== undefined) attempts.set(key, mark);
      try {
        made = await create(request);
      } catch (error) {
        if (isRefusal(error)) attempts.delete(key);
        else if (mark !== undefined) made = await find(request, mark).catch(() => undefined);
        if (made === undefined) throw error;
      }
    }
    attempts.delete(key);
    return made;
  };
}
