/*
 * Keeps codes, sessions and tokens in memory, in the closure of createSignIns, so each call starts
 * with none. A code stands for an authorization request and is redeemed for a session with a first
 * pair of tokens; the refresh token then brings further access tokens for that session. Tokens
 * hold only a session id, so deleting the session disables all of them without a search.
 */
import { createHash, randomBytes } from "node:crypto";
import { createEmitter } from "@/foundation/events/emitter";
import { newId } from "../../core/ids";
import { ServiceError } from "../../core/service-error";

/**
 * In milliseconds, unlike TOKEN_LIFETIME: a code lasts one minute.
 */
const CODE_LIFETIME = 60_000;
/** In seconds. */
const TOKEN_LIFETIME = 8 * 60 * 60;
/** The page's socket and its requests read it from the front of the token. */
const REGION = "eu";

export const CHALLENGE_METHODS = ["plain", "S256"] as const;

export interface AuthorizationRequest {
  accountId: string;
  clientId: string;
  redirectUri: string;
  /**
   * Without it, the code can be redeemed with any verifier.
   */
  challenge?: string;
  challengeMethod: (typeof CHALLENGE_METHODS)[number];
}

export interface Session {
  id: string;
  accountId: string;
  clientId: string;
}

export interface Tokens {
  access_token: string;
  refresh_token: string;
  expires_in: number;
  token_type: "Bearer";
}

export interface SignIns {
  createCode: (request: AuthorizationRequest) => string;
  redeemCode: (code: string, given: { clientId: string; redirectUri: string; verifier: string }) => Tokens;
  refresh: (refreshToken: string, clientId: string) => Tokens;
  startSession: (accountId: string, clientId: string) => Tokens;
  /**
   * The expiresIn of the result is the time left in whole seconds, not the full lifetime.
   */
  findSession: (accessToken: string) => (Session & { expiresIn: number }) | undefined;
  listSessions: (accountId: string) => Session[];
  endSession: (id: string) => void;
  /** Returns a function that unsubscribes. */
  onSessionEnd: (listener: (id: string) => void) => () => void;
}

/**
 * 24 bytes become 32 characters that need no escaping in a URL and no padding.
 */
const createSecret = () => randomBytes(24).toString("base64url");
/**
 * Only builds the error; the caller has to throw it.
 */
const refuse = (message: string) => new ServiceError("invalid_grant", message);

/**
 * With S256 the challenge is the base64url SHA-256 hash of the verifier, with "plain" the verifier
 * itself.
 */
function meetsChallenge({ challenge, challengeMethod }: AuthorizationRequest, verifier: string): boolean {
  if (!challenge) return true;
  const answer = challengeMethod === "S256" ? createHash("sha256").update(verifier).digest("base64url") : verifier;
  return answer === challenge;
}

export function createSignIns(): SignIns {
  const codes = new Map<string, AuthorizationRequest & { expiresAt: number }>();
  const sessions = new Map<string, Session>();
  const accessTokens = new Map<string, { sessionId: string; expiresAt: number }>();
  const refreshTokens = new Map<string, string>();
  const emitter = createEmitter<{ ended: string }>();

  // Adds an access token and hands the same refresh token back. Earlier access tokens of the
  // session keep working until they expire. The lifetime of 28,800 seconds is stored as
  // milliseconds but reported in seconds.
  function issueAccessToken(sessionId: string, refreshToken: string): Tokens {
    const token = `${REGION}:${createSecret()}`;
    accessTokens.set(token, { sessionId, expiresAt: Date.now() + TOKEN_LIFETIME * 1000 });
    return { access_token: token, refresh_token: refreshToken, expires_in: TOKEN_LIFETIME, token_type: "Bearer" };
  }

  function startSession(accountId: string, clientId: string): Tokens {
    const session = { id: newId(), accountId, clientId };
    const refreshToken = `${REGION}:${createSecret()}`;
    sessions.set(session.id, session);
    refreshTokens.set(refreshToken, session.id);
    return issueAccessToken(session.id, refreshToken);
  }

  return {
    startSession,
    createCode(request) {
      const code = createSecret();
      codes.set(code, { ...request, expiresAt: Date.now() + CODE_LIFETIME });
      return code;
    },
    redeemCode(code, { clientId, redirectUri, verifier }) {
      const request = codes.get(code);
      // One attempt each: a code that was tried with a wrong verifier may be in the wrong hands.
      codes.delete(code);
      if (!request || request.expiresAt <= Date.now()) throw refuse("The code is unknown, used or expired");
      // Both must equal what the code was created with, character by character.
      if (request.clientId !== clientId || request.redirectUri !== redirectUri) {
        throw refuse("The code was given to another client or return address");
      }
      if (!meetsChallenge(request, verifier)) throw refuse("The code verifier doesn't fit the challenge");
      return startSession(request.accountId, clientId);
    },
    refresh(refreshToken, clientId) {
      const session = sessions.get(refreshTokens.get(refreshToken) ?? "");
      // Without a session the left side is undefined, which differs from every client id. One
      // comparison thus refuses unknown tokens, ended sessions and other clients.
      if (session?.clientId !== clientId) throw refuse("The refresh token is unknown or belongs to another client");
      return issueAccessToken(session.id, refreshToken);
    },
    findSession(accessToken) {
      const token = accessTokens.get(accessToken);
      const session = sessions.get(token?.sessionId ?? "");
      // An unknown token counts as expired in 1970, so the time left is negative.
      const timeLeft = (token?.expiresAt ?? 0) - Date.now();
      // Rounded down: 1,999 ms left gives 1, and in its last second a valid token reports 0.
      return session && timeLeft > 0 ? { ...session, expiresIn: Math.floor(timeLeft / 1000) } : undefined;
    },
    listSessions: (accountId) => [...sessions.values()].filter((session) => session.accountId === accountId),
    // The session is gone before the listeners run, so a lookup from within one no longer finds
    // it.
    endSession(id) {
      sessions.delete(id);
      emitter.emit("ended", id);
    },
    onSessionEnd: (listener) => emitter.on("ended", listener),
  };
}
