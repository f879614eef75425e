import { sleep } from "@/foundation/async/promise-utils";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import type { AuthModeOptions } from "./auth-mode-options";
import type { SessionOwner } from "./session-owner";
import { singleFlight } from "./single-flight";

const LOCK = "ruxo.auth.refresh";
const PAUSE_AFTER_FAILURE = 60_000;
/** A token that is due for refresh is still valid, so requests wait at most this long for the new one. */
const MAX_WAIT = 5000;

/** Runs the operation under a cross-tab lock, where the browser supports locks. */
function inOneTab<T>(operation: () => Promise<T>): Promise<T> {
  const locks = globalThis.navigator?.locks;
  return locks ? locks.request(LOCK, operation) : operation();
}

interface SessionRefreshOptions extends AuthModeOptions {
  owner: SessionOwner;
}

/** Refreshes this page's session. The refresh token is single-use and shared by all tabs. */
export function createSessionRefresh({ tokenStorage, ssoClient, clientId, owner }: SessionRefreshOptions) {
  let pausedUntil = 0;
  /** How long requests wait for the refresh in progress. They wait together, so one that hangs delays the page once. */
  let patience = Promise.resolve();
  const getUsableToken = () => (tokenStorage.hasValidToken() ? (tokenStorage.getTokens()?.access ?? null) : null);

  const refresh = singleFlight(async () => {
    patience = sleep(MAX_WAIT);
    const { access, refresh: refresh_token, signIn } = tokenStorage.getTokens() ?? {};
    // Not every service returns a new refresh token as well.
    const isStillStored = () => tokenStorage.getTokens()?.access === access;
    if (!access || !refresh_token || !tokenStorage.hasValidToken()) return getUsableToken();

    return inOneTab(async () => {
      if (!isStillStored()) return getUsableToken();
      const { result, error } = await ssoClient.refreshTokenExchange({
        grant_type: "refresh_token",
        client_id: clientId,
        refresh_token,
      });
      // Another tab refreshed first, or the agent has signed out meanwhile: use what is stored.
      if (!isStillStored()) return getUsableToken();
      if (error) {
        pausedUntil = Date.now() + PAUSE_AFTER_FAILURE;
        return getUsableToken();
      }
      tokenStorage.saveTokens({
        access: result.access_token,
        refresh: result.refresh_token,
        expiresIn: result.expires_in,
        signIn,
      });
      eventBus().emit(AppEvent.AUTH.REFRESHED);
      return result.access_token;
    });
  });

  return {
    refreshToken: async () => owner.keepOwn(await refresh()),
    async getAccessToken(): Promise<string | null> {
      if (!tokenStorage.shouldRefreshToken() || Date.now() < pausedUntil) return owner.keepOwn(getUsableToken());
      const refreshed = refresh();
      return owner.keepOwn(await Promise.race([refreshed, patience.then(getUsableToken)]));
    },
  };
}
