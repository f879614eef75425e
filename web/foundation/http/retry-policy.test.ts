import { expect, it, vi } from "vitest";
import { NetworkError } from "./api-error";
import { type RequestKind, requestWithRetries } from "./retry-policy";

/** What a request gets: a status, or nothing since the connection is lost. */
type Outcome = number | "lost";

const turnedAway = { "Retry-After": "20" };

it.each<[RequestKind, Outcome[], { seconds?: number; headers?: Record<string, string>; result?: Outcome }, number]>([
  ["read", ["lost"], {}, 4],
  ["read", [503], {}, 4],
  // A gateway has waited for a minute.
  ["read", [504], {}, 2],
  ["read", [500], {}, 1],
  ["change", ["lost"], {}, 2],
  ["change", [500], {}, 2],
  ["change", [502], {}, 2],
  ["change", [409], {}, 1],
  // By now a colleague may have changed the same.
  ["change", [504], { seconds: 30 }, 1],
  ["change", ["lost"], { seconds: 11 }, 1],
  // What the first one did is still open.
  ["change", ["lost", 429], { result: "lost" }, 2],
  ["change", [502, 429], { result: 502 }, 2],
  ["change", [429, 409], {}, 2],
  ["action", ["lost"], {}, 1],
  ["action", [500], {}, 1],
  ["action", [503], {}, 1],
  // The service has done nothing yet.
  ["action", [429], {}, 4],
  ["action", [503], { headers: turnedAway }, 4],
  ["change", [503], { headers: turnedAway }, 4],
])(
  "a %s that gets %o, %o, is sent %d times",
  async (kind, outcomes, { seconds = 0, headers, result = outcomes.at(-1) }, times) => {
    vi.useFakeTimers();
    const send = vi.fn(async () => {
      const outcome = outcomes[Math.min(send.mock.calls.length, outcomes.length) - 1] ?? "lost";
      vi.setSystemTime(Date.now() + seconds * 1000);
      if (outcome === "lost") throw new NetworkError("Failed to fetch");
      return new Response(null, { status: outcome, headers });
    });
    const response = requestWithRetries(send, kind).catch(() => "lost");
    await vi.runAllTimersAsync();
    expect(await response).toEqual(result === "lost" ? result : expect.objectContaining({ status: result }));
    expect(send).toHaveBeenCalledTimes(times);
    vi.useRealTimers();
  },
);
