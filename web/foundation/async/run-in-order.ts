import { singleton } from "../config/singleton";

/** The last action of each subject, while it is running. */
const running = singleton(() => new Map<string, Promise<unknown>>());

/**
 * Runs an action once the earlier ones of the same subjects have ended. Otherwise a change whose request is repeated, or
 * merely slow, could undo the one that the user has made after it.
 */
export async function runInOrder<Result>(subjects: string[], action: () => Promise<Result>): Promise<Result> {
  const earlier = subjects.flatMap((subject) => running().get(subject) ?? []);
  const result = earlier.length > 0 ? Promise.allSettled(earlier).then(action) : action();
  for (const subject of subjects) running().set(subject, result);
  try {
    return await result;
  } finally {
    for (const subject of subjects) if (running().get(subject) === result) running().delete(subject);
  }
}
