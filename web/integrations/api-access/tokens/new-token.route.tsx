/*
 * Starts fetching the scopes when the route loads but doesn't wait for them, so the page isn't
 * held up.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { scopesQuery } from "@/services/accounts/scopes/scopes.list";

export { NewToken as default } from "./NewToken";

export const handle: RouteHandle = {
  pageTitle: { title: "New personal access token | Settings", description: "Let an integration use Ruxo for you." },
};

export function loader(): null {
  void scopesQuery.prefetch();
  return null;
}
