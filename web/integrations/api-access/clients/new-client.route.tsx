/*
 * Sets up the page for a new OAuth client: its loader passes on a refusal by the tab guard or else
 * starts loading the scopes.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { scopesQuery } from "@/services/accounts/scopes/scopes.list";
import { ApiAccessTabId, guardApiAccessTab } from "../api-access-tabs";

export { NewClient as default } from "./NewClient";

export const handle: RouteHandle = {
  pageTitle: { title: "New OAuth client | Settings", description: "Let an app sign users in with Ruxo." },
};

export async function loader(): Promise<Response | null> {
  const refusal = await guardApiAccessTab(ApiAccessTabId.OAUTH_CLIENTS);
  if (refusal) return refusal;
  // Not awaited, so the page opens without waiting for the scopes.
  void scopesQuery.prefetch();
  return null;
}
