import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { StorageKeys } from "@/foundation/storage/json";
import { AuthMode, type AuthService } from "./auth.types";
import { createImpersonationAuthMode } from "./impersonation-auth-mode";
import { hasImpersonationSignal } from "./impersonation-signal";
import { createNormalAuthMode } from "./normal-auth-mode";
import { leavePage } from "./session-owner";
import { ssoClient } from "./sso-client.instance";
import { redirectStorage, tokenStorage } from "./token-storage.instance";

/** All tabs share the session: they sign out together, and a token that one has refreshed is everybody's. */
function followSession({ getAccessToken }: AuthService): void {
  globalThis.addEventListener?.("storage", async ({ key, newValue }) => {
    if (key === StorageKeys.META.ACCOUNT_ID && !newValue) leavePage();
    if (key === StorageKeys.AUTH.TOKENS && newValue && (await getAccessToken()))
      eventBus().emit(AppEvent.AUTH.REFRESHED);
  });
  // Going back can bring a page back as it was left, although its agent has signed out since.
  globalThis.addEventListener?.("pageshow", async ({ persisted }) => {
    if (persisted && !(await getAccessToken())) location.reload();
  });
}

/** The one place that signs the agent in and out and knows the access token. */
export const authService = singleton((): AuthService => {
  const { clientId, serverUrl } = getConfig().auth;
  const options = {
    tokenStorage: tokenStorage(),
    redirectStorage: redirectStorage(),
    ssoClient: ssoClient(),
    clientId,
    serverUrl,
    redirectUri: `${location.origin}/app/auth/callback`,
  };
  if (hasImpersonationSignal() || tokenStorage().getAuthMode() === AuthMode.Impersonation) {
    return createImpersonationAuthMode(options);
  }
  const service = createNormalAuthMode(options);
  followSession(service);
  return service;
});
