/*
 * Keeps the sign-in's tokens, mode, verifier and return path in browser storage. A normal session
 * lies in local storage, where all tabs share it, and an impersonation in session storage, where
 * it stays within its window. Tokens are parsed anew on each read, so a change by another tab
 * counts at once. Their age is measured by this device's clock from the moment of saving.
 */
import { singleton } from "@/foundation/config/singleton";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { StorageKeys } from "@/foundation/storage/json";
import { AuthMode, type AuthTokens } from "./auth.types";
import { hasImpersonationSignal } from "./impersonation-signal";

const { TOKENS, PKCE_VERIFIER, AUTH_MODE, REDIRECT } = StorageKeys.AUTH;

export interface TokenStorage {
  getTokens: () => AuthTokens | null;
  /** Without a `signIn`, the tokens come from a new one. */
  saveTokens: (tokens: Omit<AuthTokens, "tokenTimestamp">) => void;
  getRegion: () => string | null;
  hasValidToken: () => boolean;
  /** From the middle of the lifetime until expiry; an expired session has to sign in again. */
  shouldRefreshToken: () => boolean;
  savePkceCodeVerifier: (verifier: string) => void;
  getPkceCodeVerifier: () => string | null;
  clearPkceCodeVerifier: () => void;
  clearTokens: () => void;
  getAuthMode: () => AuthMode;
  setAuthMode: (mode: AuthMode) => void;
}

interface Storages {
  persistentStorage: Storage;
  ephemeralStorage: Storage;
}

function isAuthMode(value: unknown): value is AuthMode {
  return value === AuthMode.Normal || value === AuthMode.Impersonation;
}

/**
 * Gives null for an absent, unreadable or foreign record, which callers treat as signed out. Only
 * `access` is checked.
 */
function parseTokens(text: string | null): AuthTokens | null {
  if (!text) return null;
  try {
    const tokens = JSON.parse(text);
    return typeof tokens?.access === "string" ? tokens : null;
  } catch {
    // Don't log the stored string: even a corrupt record contains tokens.
    console.warn("Failed to parse JSON");
    return null;
  }
}

/**
 * Tokens saved at 0 ms with 3600 seconds are valid up to 3,599,999 ms and expired at 3,600,000. A
 * record without its times compares as expired, because the sum is NaN.
 */
function isValid({ tokenTimestamp, expiresIn }: AuthTokens): boolean {
  return Date.now() < tokenTimestamp + expiresIn * 1000;
}

export function createTokenStorage({ persistentStorage, ephemeralStorage }: Storages): TokenStorage {
  const getAuthMode = () => {
    const mode = ephemeralStorage.getItem(AUTH_MODE);
    return isAuthMode(mode) ? mode : AuthMode.Normal;
  };
  // Decided once, when the storage is created. The URL counts because the mode isn't stored until
  // the sign-in completes, and the stored mode counts on later loads. A later `setAuthMode`
  // doesn't move the tokens.
  const isImpersonation = hasImpersonationSignal() || getAuthMode() === AuthMode.Impersonation;
  const tokenStore = isImpersonation ? ephemeralStorage : persistentStorage;
  const getTokens = () => parseTokens(tokenStore.getItem(TOKENS));

  return {
    getTokens,
    // A refresh passes on the old `signIn`, so tabs can tell it from a new sign-in, which gets a
    // random id here.
    saveTokens: ({ access, refresh, expiresIn, signIn = crypto.randomUUID() }) =>
      tokenStore.setItem(
        TOKENS,
        JSON.stringify({ access, refresh, expiresIn, signIn, tokenTimestamp: Date.now() } satisfies AuthTokens),
      ),
    // The part of the access token before the first colon: "eu:old" gives "eu". A token without a
    // colon, or with nothing before it, has no region.
    getRegion() {
      const [region, ...rest] = getTokens()?.access.split(":") ?? [];
      return region && rest.length > 0 ? region : null;
    },
    hasValidToken() {
      const tokens = getTokens();
      return tokens !== null && isValid(tokens);
    },
    // With 3600 seconds, true from 1,800,000 ms after saving up to 3,599,999. Impersonation tokens
    // have no refresh token, so it is false for them.
    shouldRefreshToken() {
      const tokens = getTokens();
      if (!tokens?.refresh || !isValid(tokens)) return false;
      return Date.now() >= tokens.tokenTimestamp + (tokens.expiresIn * 1000) / 2;
    },
    savePkceCodeVerifier: (verifier) => ephemeralStorage.setItem(PKCE_VERIFIER, verifier),
    getPkceCodeVerifier: () => ephemeralStorage.getItem(PKCE_VERIFIER),
    clearPkceCodeVerifier: () => ephemeralStorage.removeItem(PKCE_VERIFIER),
    // Removes tokens only from the store in use, so ending an impersonation leaves the agent's own
    // session in local storage.
    clearTokens() {
      tokenStore.removeItem(TOKENS);
      for (const key of [PKCE_VERIFIER, AUTH_MODE]) ephemeralStorage.removeItem(key);
    },
    getAuthMode,
    setAuthMode(mode) {
      if (isAuthMode(mode)) ephemeralStorage.setItem(AUTH_MODE, mode);
    },
  };
}

/** Remembers where the page was when it left for a sign-in. */
export interface RedirectStorage {
  saveCurrentPath: (path: string) => void;
  getAndClearRedirectPath: () => string;
  clearRedirectPath: () => void;
}

export function createRedirectStorage(storage: Storage): RedirectStorage {
  const clearRedirectPath = () => storage.removeItem(REDIRECT);
  return {
    saveCurrentPath: (path) => storage.setItem(REDIRECT, path),
    // The path serves one return only. When none was saved, or it isn't accepted, the way leads to
    // the start page.
    getAndClearRedirectPath() {
      const path = storage.getItem(REDIRECT);
      clearRedirectPath();
      // The path came from a URL, so it is untrusted.
      return safeAppPath(path) ?? "/";
    },
    clearRedirectPath,
  };
}

export const tokenStorage = singleton(() =>
  createTokenStorage({ persistentStorage: localStorage, ephemeralStorage: sessionStorage }),
);

export const redirectStorage = singleton(() => createRedirectStorage(sessionStorage));
