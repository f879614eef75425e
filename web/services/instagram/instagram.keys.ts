/*
 * Builds the cache keys for the channel info, the account list and single accounts.
 */
import { INSTAGRAM_API } from "./instagram.instance";

export const instagramKeys = {
  info: [INSTAGRAM_API, "info"],
  accounts: [INSTAGRAM_API, "accounts", "list"],
  account: (id: string | null) => [INSTAGRAM_API, "accounts", "list", id],
};
