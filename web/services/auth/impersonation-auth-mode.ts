/*
 * Runs a session on a token that arrives in the page URL. `completeAuthentication` reads the token
 * from the fragment, has the accounts service confirm it, and saves it together with the mode;
 * from then on the token is read from storage. No refresh token is ever stored, so `refreshToken`
 * is the same function as `getAccessToken`.
 */
import { createAccountsClient } from "./accounts-sdk/accounts-client";
import { AuthMode, type AuthService } from "./auth.types";
import type { AuthModeOptions } from "./auth-mode-options";
import { createAuthenticate } from "./authenticate";
import { hasImpersonationSignal, readFragmentParams } from "./impersonation-signal";

/** An impersonation session, whose token is passed in the URL. It is never refreshed and ends with the window. */
export function createImpersonationAuthMode(options: AuthModeOptions): AuthService {
  const { tokenStorage, redirectStorage, ssoClient } = options;
  const accounts = createAccountsClient(options);

  const generateAuthenticationUrl: AuthService["generateAuthenticationUrl"] = ({
    currentPath,
    trackingParams,
  } = {}) => {
    if (currentPath) redirectStorage.saveCurrentPath(currentPath);
    return accounts.authorizeURL({ tracking: trackingParams });
  };
  const getAccessToken = async () => tokenStorage.getTokens()?.access ?? null;

  return {
    authenticate: createAuthenticate(tokenStorage, generateAuthenticationUrl),
    // Null means that the URL brought no impersonation, while a token that the service refuses
    // throws. Nothing is saved before `info` has answered.
    async completeAuthentication() {
      const access_token = readFragmentParams().get("access_token");
      if (!hasImpersonationSignal() || !access_token) return null;
      const { result, error } = await ssoClient.info({ access_token });
      if (error) throw new Error("Failed to get info", { cause: error });
      // The fragment is gone on later page loads. The stored mode then makes the token storage
      // choose session storage again.
      tokenStorage.setAuthMode(AuthMode.Impersonation);
      tokenStorage.saveTokens({ access: result.access_token, refresh: null, expiresIn: result.expires_in });
      return redirectStorage.getAndClearRedirectPath();
    },
    generateAuthenticationUrl,
    // Signing out only forgets the token on this side; no session call goes to the service.
    logout: async () => tokenStorage.clearTokens(),
    clearTokens: tokenStorage.clearTokens,
    getAccessToken,
    refreshToken: getAccessToken,
    getCapabilities: () => ({
      supportsWebSockets: false,
      shouldShowGhostLoginAlert: true,
      supportsWidgetTab: false,
      supportsFullscreenWidget: false,
      supportsSettingsWidget: false,
      supportsProductTours: false,
      supportsAnalytics: false,
    }),
    getAppAuthenticationUrl: () => "",
    completeAppAuthentication: async () => null,
  };
}
