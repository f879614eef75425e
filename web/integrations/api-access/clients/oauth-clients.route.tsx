/*
 * Sets up the page that lists the OAuth clients, with its title, its error boundary and a loader
 * that asks the tab guard before it requests anything.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { ApiAccessTabId, guardApiAccessTab } from "../api-access-tabs";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { OAuthClients as default } from "./OAuthClients";

export const handle: RouteHandle = {
  pageTitle: { title: "OAuth clients | Settings", description: "Apps that sign users in with Ruxo." },
};

export async function loader(): Promise<Response | null> {
  const refusal = await guardApiAccessTab(ApiAccessTabId.OAUTH_CLIENTS);
  if (refusal) return refusal;
  // Only started here: the page opens at once and the list arrives later.
  void oauthClientsQuery.prefetch();
  return null;
}
