import { type MiddlewareFunction, redirectDocument } from "react-router";
import { noop } from "@/foundation/async/noop";
import { stripBasename } from "@/foundation/links/strip-basename";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { readTrackingParams } from "@/services/analytics/attribution/tracking-params";
import { authService } from "@/services/auth/auth.instance";
import { AuthMode } from "@/services/auth/auth.types";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { claimStores } from "@/stores/persist-store";
import { isSignedOutPath } from "./signed-out-paths";

let isAuthenticated = false;

/** Runs before every loader, so that none calls a service before sign-in. */
export const requireSignIn: MiddlewareFunction = async ({ url }, next) => {
  const { pathname, search, hash } = url;
  if (isAuthenticated || isSignedOutPath(pathname)) return next();
  const { result, authorizeUrl } = await authService().authenticate({
    currentPath: stripBasename(pathname) + search + hash,
    trackingParams: readTrackingParams(url) ?? undefined,
  });
  if (result === "redirect") throw redirectDocument(authorizeUrl);
  isAuthenticated = true;
  return next();
};

/** Ends what the last agent on this device has left behind, if they never signed out. */
async function replaceAgent(): Promise<void> {
  const { endTicketNotifications } = await import("@/services/notifications/ticket-subscription");
  await endTicketNotifications();
}

/** Loads the signed-in agent and assigns the page's state to them. */
export async function loadSignedInAgent(): Promise<void> {
  const { account_id: accountId } = await accountQuery.ensure();
  // An impersonation ends with its window; this device stays somebody else's.
  const isGuest = tokenStorage().getAuthMode() === AuthMode.Impersonation;
  claimStores({ accountId, isGuest });
  if (isGuest) return;
  const previousId = metaStorage().getAccountId();
  metaStorage().saveAccountId(accountId);
  if (previousId && previousId !== accountId) void replaceAgent().catch(noop);
}

/**
 * For the end of a sign-in: the next page's loaders read the stores side by side with the account, which may be another
 * one than before. That page also reports a failure.
 */
export const takeOverPage = (): Promise<void> => loadSignedInAgent().catch(noop);
