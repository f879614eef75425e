/*
 * Deletes agents and clears what the caches hold of them, through one cleanup shared by the
 * mutation here and the handler for pushed deletions.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { dropProductRole } from "../../accounts/products/drop-product-role";
import { Product } from "../../accounts/products/products";
import { fernholtAgentQuery } from "./agents.get";
import { fernholtAgentsClient } from "./agents.instance";
import { fernholtAgentsQuery } from "./agents.list";

/**
 * Takes the agent out of the record cache and the list, then drops the help-desk role of the
 * account with the same id.
 */
export async function removeDeletedAgent(accountId: string): Promise<void> {
  fernholtAgentQuery.remove(accountId);
  fernholtAgentsQuery.removeId(accountId);
  await dropProductRole(accountId, Product.Fernholt);
}

export const useDeleteFernholtAgent = createMutationHook({
  mutationFn: ({ accountId }: { accountId: string }) => unwrapDeletion(fernholtAgentsClient().delete(accountId)),
  // The caches change only after the request succeeds, so a failed deletion leaves the agent
  // listed.
  onSuccess: (_, { accountId }) => removeDeletedAgent(accountId),
});
