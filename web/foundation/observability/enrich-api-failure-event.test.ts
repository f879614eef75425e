/*
 * Checks how a failed backend call shapes the event sent to monitoring: a reported API error gets
 * tags, a fingerprint and a rewritten title, one that is only the cause of another error adds
 * tags, and unrelated errors change nothing. Each case passes both the event and the original
 * error, because the function reads the details from the error and not from the event.
 */
import { expect, it } from "vitest";
import { ApiError, NetworkError } from "../http/api-error";
import { type ErrorEvent, enrichApiFailureEvent, getEndpoint } from "./enrich-api-failure-event";

/**
 * The default URL exercises three rules at once: `v3.5` stays, `T1` becomes `:id`, and `?a=b` is
 * cut off.
 */
function fail(details: ConstructorParameters<typeof ApiError>[1], url = "http://localhost/services/v3.5/chats/T1?a=b") {
  const error = new ApiError("Request completed with error", details);
  error.request = { method: "get", url };
  return error;
}

/**
 * Type and value have to equal the error's name and message, or the title is not rewritten.
 */
const toEvent = (error: Error): ErrorEvent => ({ exception: { values: [{ type: error.name, value: error.message }] } });

it("names the call that failed, and groups its repetitions", () => {
  const error = fail({ status: 404, type: "http" });
  expect(enrichApiFailureEvent(toEvent(error), { originalException: error })).toEqual({
    tags: {
      "api.status": 404,
      "api.error_class": "ApiError",
      "api.transport": "http",
      "api.method": "GET",
      "api.endpoint": "/services/v3.5/chats/:id",
    },
    fingerprint: ["ApiError", "GET", "/services/v3.5/chats/:id", "404"],
    exception: { values: [{ type: "ApiError", value: "GET /services/v3.5/chats/:id → 404" }] },
  });
});

it("groups lost connections whatever was asked for", () => {
  const error = fail({ cause: new NetworkError("Failed to fetch") });
  expect(enrichApiFailureEvent(toEvent(error), { originalException: error })).toMatchObject({
    tags: { "api.transport": "internal", "api.failure": "network" },
    fingerprint: ["ApiError", "network"],
    exception: { values: [{ value: "GET /services/v3.5/chats/:id → Request completed with error" }] },
  });
});

it("drops an expired session, unless something else failed because of it", () => {
  const error = fail({ status: 401, type: "http" });
  error.isSessionExpiry = true;
  expect(enrichApiFailureEvent(toEvent(error), { originalException: error })).toBeNull();
  // Here the session error is found only through `cause`, so the event survives with tags but
  // keeps its own grouping.
  const follower = new Error("Could not save", { cause: error });
  const event = enrichApiFailureEvent(toEvent(follower), { originalException: follower });
  expect(event?.tags).toMatchObject({ "api.status": 401 });
  expect(event).not.toHaveProperty("fingerprint");
});

it("leaves other failures as they are", () => {
  const event = toEvent(new Error("Oops"));
  // `toBe` demands the very same object, not an equal copy.
  expect(enrichApiFailureEvent(event, { originalException: new Error("Oops") })).toBe(event);
});

it.each([
  ["https://api.example/accounts/ann%40shop.example/roles", "/accounts/:id/roles"],
  ["http://localhost:4780/v2/applications/installed#top", "/v2/applications/installed"],
])("%s becomes the endpoint %s", (url, endpoint) => {
  expect(getEndpoint(url)).toBe(endpoint);
});
