import { sha256 } from "@noble/hashes/sha2.js";

const UNRESERVED = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
/** Bytes from this value up are discarded to avoid modulo bias. */
const BYTE_LIMIT = 256 - (256 % UNRESERVED.length);

/** A random secret of URL-safe characters. */
export function randomString(length: number): string {
  let result = "";
  while (result.length < length) {
    for (const byte of crypto.getRandomValues(new Uint8Array(length - result.length))) {
      if (byte < BYTE_LIMIT) result += UNRESERVED[byte % UNRESERVED.length];
    }
  }
  return result;
}

export function createCodeVerifier(length = 96): string {
  if (length < 43 || length > 128) throw new Error("Code verifier length must be between 43 and 128 characters");
  return randomString(length);
}

export type ChallengeMethod = "S256" | "plain";

export function createCodeChallenge(verifier: string, method: ChallengeMethod): string {
  if (method !== "S256") return verifier;
  // `crypto.subtle.digest` is async, which is too late for a popup that must open within a click.
  const digest = btoa(String.fromCharCode(...sha256(new TextEncoder().encode(verifier))));
  return digest.replaceAll("+", "-").replaceAll("/", "_").replaceAll("=", "");
}
