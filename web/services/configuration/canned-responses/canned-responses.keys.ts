/*
 * Builds the cache keys of canned responses. Lists and single records have separate prefixes, so
 * invalidating all lists leaves the records alone.
 */
import { CONFIGURATION_API } from "../configuration-api.constants";
import type { ListCannedResponsesRequest } from "./canned-responses.types";

const lists = [CONFIGURATION_API, "canned-responses", "list"];

export const cannedResponsesKeys = {
  /** The prefix of every list key. */
  lists,
  list: (request: ListCannedResponsesRequest) => [...lists, request],
  get: (id: number | null) => [CONFIGURATION_API, "canned-responses", id],
};
