import { logError } from "@/foundation/observability/log-error";

/** Hashes an e-mail address so that platforms can match it without seeing it; undefined for an empty one. */
export async function hashEmail(email: unknown): Promise<string | undefined> {
  const normalised = typeof email === "string" ? email.trim().toLowerCase() : "";
  if (!normalised) return undefined;
  if (!globalThis.crypto?.subtle) {
    console.warn(
      "[hashEmail] Web Crypto API not available. crypto.subtle requires HTTPS or localhost. Email tracking parameter will be omitted.",
    );
    return undefined;
  }
  try {
    const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(normalised));
    return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, "0")).join("");
  } catch (error) {
    logError("error during hashing email: ", error);
    return undefined;
  }
}
