import { isRefusal } from "./api-error";

/** For a write that does no harm twice: sends it once more after a failure that leaves open whether it was done. */
export async function repeatUnanswered<Result>(send: () => Promise<Result>): Promise<Result> {
  try {
    return await send();
  } catch (error) {
    if (isRefusal(error)) throw error;
    return send();
  }
}
