import { type MiddlewareFunction, redirectDocument } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { readTrackingParams } from "@/services/analytics/attribution/tracking-params";
import { authService } from "@/services/auth/auth.instance";
import { claimStores } from "@/stores/persist-store";
import { isSignedOutPath } from "./signed-out-paths";

let isAuthenticated = false;

/** Runs before every loader, so that none calls a service before sign-in. */
export const requireSignIn: MiddlewareFunction = async ({ request }, next) => {
  const { pathname, search } = new URL(request.url);
  if (isAuthenticated || isSignedOutPath(pathname)) return next();
  const { result, authorizeUrl } = await authService().authenticate({
    currentPath: stripBasename(pathname) + search,
    trackingParams: readTrackingParams(request.url) ?? undefined,
  });
  if (result === "redirect") throw redirectDocument(authorizeUrl);
  isAuthenticated = true;
  return next();
};

/** Loads the signed-in agent and assigns the page's state to them. */
export async function loadSignedInAgent(): Promise<void> {
  const { account_id: accountId } = await accountQuery.ensure();
  metaStorage().saveAccountId(accountId);
  claimStores(accountId);
}
