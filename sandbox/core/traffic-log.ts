/**
 * Keeps the latest 1000 requests and socket messages in memory, oldest first, and hides secrets
 * before it stores an entry.
 */
const LENGTH = 1000;
const SECRETS = new Set([
  "token",
  "access_token",
  "refresh_token",
  "code",
  "code_verifier",
  "password",
  "mfa_token",
  "mfa_challenge",
  "api_key",
  "client_secret",
  "secret_key",
]);

export interface LogEntry {
  kind: "http" | "socket";
  /** The path of a request, the action of a socket message. */
  name: string;
  method?: string;
  payload: unknown;
}

export interface TrafficLog {
  add: (entry: LogEntry) => void;
  /** Oldest first. */
  list: () => LogEntry[];
  clear: () => void;
}

/**
 * The way through JSON hides fields at any depth and leaves the caller's payload as it was.
 * `undefined` has no JSON text to parse, so it becomes null.
 */
const withoutSecrets = (value: unknown): unknown =>
  value === undefined
    ? null
    : JSON.parse(
        JSON.stringify(value, (key, field) =>
          (SECRETS.has(key) && typeof field === "string") || key === "headers" ? "(hidden)" : field,
        ),
      );

export function createTrafficLog(): TrafficLog {
  const entries: LogEntry[] = [];
  return {
    add(entry) {
      entries.push({ ...entry, payload: withoutSecrets(entry.payload) });
      if (entries.length > LENGTH) entries.shift();
    },
    // This is the live array: later calls of `add` and `clear` change what the caller holds.
    list: () => entries,
    clear: () => void entries.splice(0),
  };
}
