/*
 * Builds the cache key under which one transaction is stored.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const transactionKeys = {
  get: (id: string | null) => [FERNHOLT_API, "transactions", id],
};
