import { noop } from "../async/noop";

/**
 * For the failure of a request that isn't sent twice, such as the connecting of a bot: resolves to what the request was
 * to bring about, if that is there, and otherwise throws. The response was lost, or the service has refused a second
 * attempt because the first one did it.
 */
export const orFind =
  <Found>(find: () => Promise<Found | false | undefined>) =>
  async (failure: unknown): Promise<Found> => {
    const found = await find().catch(noop);
    if (found === undefined || found === false) throw failure;
    return found;
  };
