/*
 * Disconnects an Instagram account and brings the cached accounts and channel info in line, first
 * by local edits and then by refetching.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import { createMutationHook } from "@/foundation/query/resource";
import { instagramAccountQuery, instagramAccountsQuery } from "./accounts.list";
import { instagramInfoQuery } from "./info.get";
import { instagramClient } from "./instagram.instance";

export const refreshInstagram = () =>
  Promise.all([instagramAccountsQuery.invalidate(), instagramInfoQuery.invalidate()]);

export const useDisconnectInstagramAccount = createMutationHook({
  // After a failed request, the check looks for the id in a freshly fetched list; its absence
  // means the account is already disconnected.
  mutationFn: (id: string) =>
    unwrapDeletion(instagramClient().disconnectAccount(id)).catch(
      orFind(async () => !(await instagramAccountsQuery.fetch()).includes(id)),
    ),
  onSuccess(_, id) {
    instagramAccountsQuery.removeId(id);
    instagramAccountQuery.remove(id);
    // A list that was never loaded reads as undefined, not as empty, and leaves the info alone.
    if (instagramAccountsQuery.read()?.length === 0) {
      instagramInfoQuery.update(undefined, (info) => ({ ...info, connected: false }));
    }
    return refreshInstagram();
  },
});
