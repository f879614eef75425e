/*
 * Signs the agent in by a redirect in the browser or by a hand-over to the desktop application.
 * Both ways first generate a URL, which leaves something behind to check the returning code
 * against, and both end in `startSession`, which trades the code for stored tokens. Access tokens
 * and refreshes come from `createSessionRefresh`. It shares one `owner` with `logout`, so both
 * judge by the same record whose session is stored.
 */
import { sleep } from "@/foundation/async/promise-utils";
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { createAccountsClient } from "./accounts-sdk/accounts-client";
import { createCodeVerifier } from "./accounts-sdk/pkce";
import type { AuthService } from "./auth.types";
import type { AuthModeOptions } from "./auth-mode-options";
import { createAuthenticate } from "./authenticate";
import { findCurrentSessionId } from "./current-session";
import { createSessionOwner } from "./session-owner";
import { createSessionRefresh } from "./session-refresh";

/** The page in the system browser that hands a sign-in over to the desktop application. */
const APP_LAUNCH_PAGE = "app/auth/app-launch";
/**
 * In milliseconds. A service that doesn't answer can't keep the agent signed in here for longer
 * than this.
 */
const MAX_LOGOUT_WAIT = 3000;

/** The agent's own session, kept on this device until it expires or the agent signs out. */
export function createNormalAuthMode(options: AuthModeOptions): AuthService {
  const { tokenStorage, redirectStorage, ssoClient, clientId, serverUrl, redirectUri } = options;
  const accounts = createAccountsClient(options);
  const owner = createSessionOwner(options);

  const generateAuthenticationUrl: AuthService["generateAuthenticationUrl"] = ({
    currentPath,
    trackingParams,
    organizationId,
  } = {}) => {
    if (currentPath) redirectStorage.saveCurrentPath(currentPath);
    return accounts.authorizeURL({ tracking: trackingParams, organization_id: organizationId });
  };

  // Both sign-ins end here. `redirect_uri` has to be the one used in the authorization URL. A
  // refused code gives null and leaves the stored tokens and the remembered path as they were. The
  // tokens are saved without a `signIn`, so they get a new id, by which other tabs notice that
  // somebody may have changed.
  async function startSession(code: string, code_verifier: string, redirect_uri: string): Promise<string | null> {
    const { result, error } = await ssoClient.codeExchange({
      grant_type: "authorization_code",
      client_id: clientId,
      redirect_uri,
      code,
      code_verifier,
    });
    if (error) {
      console.warn("Failed to exchange the sign-in code", error);
      return null;
    }
    tokenStorage.saveTokens({
      access: result.access_token,
      refresh: result.refresh_token,
      expiresIn: result.expires_in,
    });
    return redirectStorage.getAndClearRedirectPath();
  }

  // The stored tokens hold no session id, so the service's list has to tell which session is this
  // one. If none is found, nothing is deleted.
  async function endSession(): Promise<void> {
    const { result } = await ssoClient.listSessions();
    const session_id = findCurrentSessionId(result ?? []);
    if (session_id) await ssoClient.deleteSession({ session_id });
  }

  const getLaunchPage = () => joinUrl(APP_LAUNCH_PAGE, getConfig().web.zideVaz);

  return {
    ...createSessionRefresh({ ...options, owner }),
    authenticate: createAuthenticate(tokenStorage, generateAuthenticationUrl),
    generateAuthenticationUrl,
    async completeAuthentication() {
      const response = await accounts
        .redirect()
        .authorizeData()
        .catch(() => null);
      if (response?.type !== "code" || !response.state) return null;
      // Only an attempt that began in this browser counts, or a link could sign the agent in to a foreign account.
      const attempt = accounts.verify(response);
      if (attempt?.state !== response.state || !attempt.code_verifier) return null;
      return startSession(response.code, attempt.code_verifier, redirectUri);
    },
    // The order matters. `keepOwn` never resolves for somebody else's token, so their session is
    // neither ended nor cleared. `endSession` needs the stored token as its credentials, so the
    // tokens are cleared after it. With an expired token only the local part runs.
    async logout() {
      if (tokenStorage.hasValidToken()) {
        await owner.keepOwn(tokenStorage.getTokens()?.access ?? null);
        await Promise.race([endSession(), sleep(MAX_LOGOUT_WAIT)]);
      }
      tokenStorage.clearTokens();
      // The agent's other tabs follow.
      metaStorage().clearAccountId();
    },
    clearTokens: tokenStorage.clearTokens,
    getCapabilities: () => ({
      supportsWebSockets: true,
      shouldShowGhostLoginAlert: false,
      supportsWidgetTab: true,
      supportsFullscreenWidget: true,
      supportsSettingsWidget: true,
      supportsProductTours: true,
      supportsAnalytics: true,
    }),
    getAppAuthenticationUrl({ trackingParams } = {}) {
      const codeVerifier = createCodeVerifier();
      // There is room for one verifier per window: a newly generated URL replaces the one before
      // it, whose code can then no longer be exchanged.
      tokenStorage.savePkceCodeVerifier(codeVerifier);
      const client = createAccountsClient({ clientId, serverUrl, redirectUri: getLaunchPage(), codeVerifier });
      return client.authorizeURL({ tracking: trackingParams });
    },
    async completeAppAuthentication(code) {
      // The deep link can be opened by any site: without a verifier of this window the code isn't ours.
      const codeVerifier = tokenStorage.getPkceCodeVerifier();
      // Removed before the exchange starts, so a second call with the same code finds nothing,
      // even while the first is running.
      tokenStorage.clearPkceCodeVerifier();
      return codeVerifier ? startSession(code, codeVerifier, getLaunchPage()) : null;
    },
  };
}
