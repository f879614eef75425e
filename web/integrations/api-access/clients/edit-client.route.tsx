/*
 * Guards and prepares the page that edits an OAuth client. The loader first asks the tab guard,
 * then starts loading the scopes, and finally compares the client with the roles to decide between
 * showing the page and redirecting to the list.
 */
import { redirect } from "react-router";
import { ApiAccessPaths, UPDATE_REQUIRED_PARAM } from "@/foundation/paths/api-access-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { oauthClientQuery } from "@/services/accounts/oauth-clients/clients.list";
import { rolesQuery } from "@/services/accounts/products/roles.list";
import { getIncompatibleScopesOf } from "@/services/accounts/scopes/incompatible-scopes.helpers";
import { scopesQuery } from "@/services/accounts/scopes/scopes.list";
import { ApiAccessTabId, guardApiAccessTab } from "../api-access-tabs";

export { EditClient as default } from "./EditClient";

export const handle: RouteHandle = {
  pageTitle: { title: "Edit OAuth client | Settings", description: "Change what an app may do with Ruxo." },
};

/** A client with unsupported scopes loses them first, on the list. */
export async function loader({ params: { clientId } }: { params: { clientId?: string } }) {
  const refusal = await guardApiAccessTab(ApiAccessTabId.OAUTH_CLIENTS);
  if (refusal) return refusal;
  // Not awaited: the scopes load while the checks below run, and the page doesn't wait for them.
  void scopesQuery.prefetch();
  if (!clientId) return null;
  // Both are needed for the comparison and neither depends on the other, so they load in parallel.
  const [client, roles] = await Promise.all([oauthClientQuery.fetch(clientId), rolesQuery.ensure()]);
  if (getIncompatibleScopesOf(client, roles).length === 0) return null;
  // The list learns from the query string which client is meant; URLSearchParams escapes the id.
  return redirect(`${ApiAccessPaths.OAUTH_CLIENTS}?${new URLSearchParams({ [UPDATE_REQUIRED_PARAM]: clientId })}`);
}
