/*
 * Waits for the personal tokens before the page renders, so a load that fails ends in the exported
 * error boundary instead of in the page.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { personalTokensQuery } from "@/services/accounts/personal-tokens/personal-access-tokens.list";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { PersonalAccessTokens as default } from "./PersonalAccessTokens";

export const handle: RouteHandle = {
  pageTitle: { title: "Personal access tokens | Settings", description: "Let your integrations use Ruxo for you." },
};

export async function loader(): Promise<null> {
  await personalTokensQuery.ensure();
  return null;
}
