/*
 * Caches the personal tokens as one list under a single key; the mutations that create and delete
 * tokens edit this list after they succeed.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { SSO } from "../accounts.keys";
import { personalTokensClient } from "./personal-access-tokens.instance";
import type { PersonalAccessToken } from "./personal-access-tokens.types";

export const personalTokensQuery = createEntityQuery<PersonalAccessToken[], void>({
  getKey: () => [SSO, "personal_access_tokens"],
  fetch: () => unwrap(personalTokensClient().list()),
  freshness: "minute",
});
