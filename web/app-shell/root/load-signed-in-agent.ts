import { redirectDocument } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { authService } from "@/services/auth/auth.instance";
import { claimStores } from "@/stores/persist-store";

/** Signs the agent in, or sends the whole page to do so, and makes known who they are. */
export async function loadSignedInAgent(path: string): Promise<void> {
  const { result, authorizeUrl } = await authService().authenticate({ currentPath: stripBasename(path) });
  if (result === "redirect") throw redirectDocument(authorizeUrl);
  const { account_id: accountId } = await accountQuery.ensure();
  metaStorage().saveAccountId(accountId);
  claimStores(accountId);
}
