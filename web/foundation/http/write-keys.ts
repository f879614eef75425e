import { newRequestId } from "../async/request-id";
import { isNetworkError } from "./api-error";

export const WRITE_KEY_HEADER = "Idempotency-Key";

/**
 * Gives every request that creates or sends something a key, by which the service recognizes a repetition: it returns
 * its first response and does nothing twice. Without a response the key stays for the user's next attempt.
 */
export function createWriteKeys() {
  let unanswered: { write: string; key: string } | undefined;
  /** Once something else has been written, the same request again is meant as a new one. */
  const forget = () => {
    unanswered = undefined;
  };
  return {
    forget,
    async sendWithKey<Outcome extends { error: unknown }>(
      write: string,
      send: (headers: Record<string, string>) => Promise<Outcome>,
    ): Promise<Outcome> {
      const key = unanswered?.write === write ? unanswered.key : newRequestId();
      forget();
      const outcome = await send({ [WRITE_KEY_HEADER]: key });
      if (isNetworkError(outcome.error)) unanswered = { write, key };
      return outcome;
    },
  };
}
