/*
 * Creates, deletes and checks personal tokens. Creation runs through createOrUndo, which gets the
 * means to find and delete a token that an attempt has left behind. Creation and deletion then
 * write their outcome into the cached list, while the checks leave that list alone.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createOrUndo } from "@/foundation/http/create-once";
import { findAdded, readIds, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { toBasicAuthValue } from "./basic-auth-value";
import { personalTokensClient, tokenCheckClient } from "./personal-access-tokens.instance";
import { personalTokensQuery } from "./personal-access-tokens.list";
import type { CreatedPersonalAccessToken, NewPersonalAccessToken } from "./personal-access-tokens.types";

/**
 * Asks the service directly instead of personalTokensQuery, whose cached list may lack a token
 * that was made a moment ago.
 */
const tokenList = toEntityList(
  { fetch: () => unwrap(personalTokensClient().list()) },
  ({ personal_token_id: id }) => id,
);

const createPersonalToken = createOrUndo({
  create: (token: NewPersonalAccessToken) => unwrap(personalTokensClient().create(token)),
  getMark: () => readIds(tokenList),
  // The name alone could also fit an older token, so the ids read before the creation are passed
  // along: with t1 "CI" listed earlier and t2 "CI" now, t2 is the one to delete.
  async undo({ name }, earlierIds) {
    const made = await findAdded(tokenList, earlierIds, (other) => other.name === name);
    if (made) await unwrapDeletion(personalTokensClient().delete(made.personal_token_id));
  },
});

/** The result holds the token, which may live only in the screen that shows it. */
export const useCreatePersonalToken = createMutationHook({
  hasSecret: true,
  mutationFn: (token: NewPersonalAccessToken) => createPersonalToken(token),
  // Takes the secret out first, so that the cached list receives the token's description without
  // the token itself.
  onSuccess({ personal_token: _, ...created }: CreatedPersonalAccessToken) {
    // The list may have been fetched again since the creation and hold the token already;
    // appending it regardless would show it twice.
    const isListed = (id: string) => id === created.personal_token_id;
    personalTokensQuery.update(undefined, (tokens) =>
      tokens.some(({ personal_token_id }) => isListed(personal_token_id)) ? tokens : [...tokens, created],
    );
  },
});

export const useDeletePersonalToken = createMutationHook({
  mutationFn: (id: string) => unwrapDeletion(personalTokensClient().delete(id)),
  onSuccess: (_, id) =>
    personalTokensQuery.update(undefined, (tokens) => tokens.filter((token) => token.personal_token_id !== id)),
});

/** Mutations rather than queries, since a query's key would keep the token in the cache. */
export const useCheckPersonalToken = createMutationHook({
  hasSecret: true,
  // Here entityId is the user name of the Basic pair, so it has to be the account id of the
  // token's owner.
  mutationFn: ({ entityId, token }: { entityId: string; token: string }) =>
    unwrap(tokenCheckClient().checkPersonalToken(toBasicAuthValue(entityId, token))),
});

export const useCheckAccessToken = createMutationHook({
  hasSecret: true,
  mutationFn: (token: string) => unwrap(tokenCheckClient().checkAccessToken(token)),
});
