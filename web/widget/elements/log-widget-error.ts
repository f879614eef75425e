/*
 * Keeps an in-memory tally of widget errors, one entry per source, type and message, and passes
 * the first of each to `logError`.
 */
import { logError } from "@/foundation/observability/log-error";

export interface WidgetErrorEntry {
  type: string;
  errorMessage: string;
  count: number;
  source: string;
  lastSeenAt: number;
}

/** Noise from the browser and its extensions. */
const IGNORED = /ResizeObserver loop|(chrome|moz|safari-web)-extension:\/\/|^Script error\.?$/m;

const entries = new Map<string, WidgetErrorEntry>();

/** @public */
export const getWidgetErrorLog = (): WidgetErrorEntry[] => [...entries.values()];

/**
 * `{ name: "Oops", message: "No chat" }` gives "Oops: No chat". Wrapping other values in an object
 * makes even undefined yield a string, "{}".
 */
function describe(error: unknown): string {
  if (error instanceof Error) return error.message;
  if (typeof error === "object" && error && "message" in error && error.message) {
    return "name" in error && error.name ? `${error.name}: ${error.message}` : String(error.message);
  }
  return JSON.stringify({ error });
}

/** Counts every occurrence of an error, and reports only the first. */
export function logWidgetError(type: string, error: unknown, info?: unknown, source = "chat_widget"): void {
  const errorMessage = describe(error);
  // The stack is tested too, as an extension's URL may appear only there. The pattern's `m` flag
  // lets "Script error." match as one line of the joined text.
  const details = error instanceof Error ? [error.stack, "code" in error ? error.code : ""] : [];
  if (IGNORED.test([errorMessage, ...details].join("\n"))) return;

  const key = `${source}|${type}|${errorMessage}`;
  const count = (entries.get(key)?.count ?? 0) + 1;
  entries.set(key, { type, errorMessage, count, source, lastSeenAt: Date.now() });
  if (count === 1) logError(`${source}: ${type}${info ? ` ${JSON.stringify(info)}` : ""}`, error);
}
