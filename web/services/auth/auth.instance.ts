import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { StorageKeys } from "@/foundation/storage/json";
import { AuthMode, type AuthService } from "./auth.types";
import { createImpersonationAuthMode } from "./impersonation-auth-mode";
import { hasImpersonationSignal } from "./impersonation-signal";
import { createNormalAuthMode } from "./normal-auth-mode";
import { ssoClient } from "./sso-client.instance";
import { redirectStorage, tokenStorage } from "./token-storage.instance";

/** Hosted applications in this tab also need the token that another tab has refreshed. */
function followOtherTabs(): void {
  globalThis.addEventListener?.("storage", ({ key, newValue }) => {
    if (key === StorageKeys.AUTH.TOKENS && newValue) eventBus().emit(AppEvent.AUTH.REFRESHED);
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
  followOtherTabs();
  return createNormalAuthMode(options);
});
