import { isEqual, memoize } from "es-toolkit";
import { noop } from "../async/noop";
import { isRefusal } from "./api-error";

/**
 * What the attempts of one open form have in common, whatever the form says by then. `createOnce` keeps in it the
 * request that got no response; it is plain data if the request is. A ref of the form will do, and every mutation hook
 * has one. Whoever outlives the form hands in a store of their own.
 */
export interface Attempt {
  current: unknown;
}

/** For whoever creates several things: an attempt for each key. */
export const createAttempts = () => memoize((_key: string): Attempt => ({ current: undefined }));

interface Unanswered<Request, Mark> {
  request: Request;
  mark: Mark;
}

interface Creation<Request, Made, Mark> {
  create: (request: Request) => Promise<Made>;
  /** Reads what exists before an attempt, such as ids, so that `find` can leave it out. If that fails, nothing is sent. */
  getMark?: (request: Request) => Promise<Mark>;
  /** Reads from the service what a request has made since its mark. */
  find: (request: Request, mark: Mark) => Promise<Made | undefined>;
  /**
   * The request has changed since it made the thing. Either returns the thing with those changes, or, where it can't be
   * changed, what tells the user so; or removes it and returns nothing, and the new request is sent.
   */
  update: (made: Made, request: Request, madeFor: Request) => Promise<Made | undefined>;
}

/**
 * Creates a thing once, although the response may be lost after the service has done its work: the thing is looked for
 * after such a failure, and again before the user's next attempt is sent.
 */
export function createOnce<Request, Made, Mark>({ create, getMark, find, update }: Creation<Request, Made, Mark>) {
  async function findEarlier(request: Request, { current }: Attempt): Promise<Made | undefined> {
    if (!current) return undefined;
    const earlier = current as Unanswered<Request, Mark>;
    const made = await find(earlier.request, earlier.mark);
    return made === undefined || isEqual(earlier.request, request) ? made : update(made, request, earlier.request);
  }

  return async (request: Request, attempt: Attempt): Promise<Made> => {
    let made = await findEarlier(request, attempt);
    if (made === undefined) {
      const mark = (await getMark?.(request)) as Mark;
      attempt.current = { request, mark } satisfies Unanswered<Request, Mark>;
      try {
        made = await create(request);
      } catch (error) {
        if (isRefusal(error)) attempt.current = undefined;
        else made = await find(request, mark).catch(() => undefined);
        if (made === undefined) throw error;
      }
    }
    attempt.current = undefined;
    return made;
  };
}

interface UndoneCreation<Request, Made, Mark> extends Pick<Creation<Request, Made, Mark>, "create"> {
  getMark: (request: Request) => Promise<Mark>;
  /** Deletes what a request has made since its mark. */
  undo: (request: Request, mark: Mark) => Promise<unknown>;
}

/**
 * Creates what is of no use without the response, such as a token that only the response holds. What an attempt without
 * a response has made is deleted at once, since nobody can tell it from a working one later.
 */
export const createOrUndo =
  <Request, Made, Mark>({ create, getMark, undo }: UndoneCreation<Request, Made, Mark>) =>
  async (request: Request): Promise<Made> => {
    const mark = await getMark(request);
    try {
      return await create(request);
    } catch (error) {
      if (!isRefusal(error)) await undo(request, mark).catch(noop);
      throw error;
    }
  };
