import { newRequestId } from "../async/request-id";
import { isNetworkError } from "./api-error";

export const WRITE_KEY_HEADER = "Idempotency-Key";

/**
 * Gives every write a key, by which the service recognizes a repetition: it does nothing twice, and returns its first
 * response again. A write that got no response keeps its key for the user's next attempt.
 */
export function createWriteKeys() {
  let unanswered: { write: string; key: string } | undefined;
  return async function sendWithKey<Outcome extends { error: unknown }>(
    write: string,
    send: (headers: Record<string, string>) => Promise<Outcome>,
  ): Promise<Outcome> {
    const key = unanswered?.write === write ? unanswered.key : newRequestId();
    // Once something else has been written, the same request again is meant as a new one.
    unanswered = undefined;
    const outcome = await send({ [WRITE_KEY_HEADER]: key });
    if (isNetworkError(outcome.error)) unanswered = { write, key };
    return outcome;
  };
}
