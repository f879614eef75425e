import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { AccountRole } from "../../accounts/account-roles";
import { accountQuery } from "../../accounts/accounts.get";
import { Product } from "../../accounts/products/products";
import { getRole } from "../../accounts/products/roles-by-product";
import { refreshRights } from "../../permissions/refresh-rights";
import type { FernholtAgent } from "../help-desk.types";
import { mergeNewer } from "../merge-newer";
import type { RichTextDocument } from "../tickets/rich-text.types";
import { getAccountRole } from "./agent-account-role";
import { fernholtAgentQuery } from "./agents.get";
import { type FernholtAgentChanges, fernholtAgentsClient } from "./agents.instance";

/** Applies an agent update to every cached copy: the agent, the signed-in agent and the account. */
export async function applyAgentUpdate(id: string, changed: FernholtAgent): Promise<void> {
  fernholtAgentQuery.set(id, changed);
  await fernholtAgentQuery.update(id, (agent) => mergeNewer({ ...agent, ...changed })(agent));
  const before = accountQuery.find(changed.ID);
  if (!before) return;
  const role = getAccountRole(changed);
  await accountQuery.update(changed.ID, (account) => ({
    ...account,
    properties: { ...account.properties, avatar_url: changed.avatar },
    roles: account.roles.map((entry) =>
      role && entry.product === Product.Fernholt && entry.role !== AccountRole.Inviter ? { ...entry, role } : entry,
    ),
  }));
  if (role !== getRole(before, Product.Fernholt)) void refreshRights(changed.ID);
}

interface FernholtAgentUpdate {
  id: string;
  data: FernholtAgentChanges;
  /** The document of the signature that a form has started with. */
  openedSignature?: RichTextDocument;
}

export const useUpdateFernholtAgent = createMutationHook({
  async mutationFn({ id, data: { roles, signature, ...data }, openedSignature }: FernholtAgentUpdate) {
    if (signature && openedSignature) {
      const stored = (await fernholtAgentQuery.fetch(id)).signature;
      // The text beside the document only repeats it, and others may write it in another way.
      const [before, after, now] = [openedSignature, signature.richTextObj, stored?.richTextObj];
      rebaseFields({ signature: before }, { signature: after }, { signature: now }, id);
    }
    const changes = await fernholtAgentQuery.rebase(id, data);
    // An agent has one role, although it is in a list.
    return unwrap(
      fernholtAgentsClient().update(id, { ...changes, ...(roles && { roles }), ...(signature && { signature }) }),
    );
  },
  onSuccess: (agent, { id }) => applyAgentUpdate(id, agent),
});
