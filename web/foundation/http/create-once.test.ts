/*
 * Tests `createOnce` and `createOrUndo` against a service in memory that can make a thing and
 * still respond with an error. A mark is the length of `made` before an attempt, so a search from
 * there on skips older things of the same name. Service and attempt are new for each test, whereas
 * a fault lasts until the test clears it.
 */
import { beforeEach, expect, it, test } from "vitest";
import { ApiError, NetworkError } from "./api-error";
import { type Attempt, createOnce, createOrUndo } from "./create-once";

/**
 * These first two leave open whether the service has done its work; the 422 is a refusal, after
 * which the attempt is forgotten.
 */
const lost = new ApiError("Lost", { cause: new NetworkError() });
const gateway = new ApiError("Bad gateway", { type: "http", status: 502 });
const refused = new ApiError("Refused", { type: "http", status: 422 });

/** A service that makes what it is asked for, although the response may tell otherwise. */
let service: { made: string[]; requests: number; fault?: { error: Error; isMade: boolean }; isUnreadable: boolean };
/** What one open form keeps. */
let attempt: Attempt;

beforeEach(() => {
  service = { made: ["old"], requests: 0, isUnreadable: false };
  attempt = { current: undefined };
});

async function make(name: string): Promise<string> {
  service.requests++;
  if (service.fault?.isMade ?? true) service.made.push(name);
  if (service.fault) throw service.fault.error;
  return name;
}

const findSince = (name: string, count: number) => service.made.findIndex((other, at) => at >= count && other === name);

const create = createOnce({
  create: make,
  getMark: async () => service.made.length,
  async find(name, count) {
    if (service.isUnreadable) throw lost;
    return service.made[findSince(name, count)];
  },
  async update(made, name) {
    service.made[service.made.indexOf(made)] = name;
    return name;
  },
});

/**
 * Makes the thing, loses the response and lets the search fail as well, so `attempt` keeps the
 * request and its mark. The caller has to reset `isUnreadable`.
 */
async function failUnseen(name: string): Promise<void> {
  service.fault = { error: gateway, isMade: true };
  service.isUnreadable = true;
  await expect(create(name, attempt)).rejects.toThrow(gateway);
  service.fault = undefined;
}

it.each([lost, gateway])("takes what the service has made for the response: $message", async (error) => {
  service.fault = { error, isMade: true };
  // The mark is 1, so the search passes over the first `old` and finds the one at index 1.
  expect(await create("old", attempt)).toBe("old");
  expect(service.made).toEqual(["old", "old"]);
});

it("sends nothing until it is known what an earlier attempt has made", async () => {
  await failUnseen("new");
  await expect(create("new", attempt)).rejects.toThrow(lost);
  service.isUnreadable = false;
  expect(await create("new", attempt)).toBe("new");
  expect(service.requests).toBe(1);
  // The success has cleared the attempt, so the same name now asks for a new thing and is sent.
  await create("new", attempt);
  expect(service.made).toEqual(["old", "new", "new"]);
});

it("corrects what an earlier attempt of the same form has made", async () => {
  await failUnseen("nwe");
  service.isUnreadable = false;
  expect(await create("new", attempt)).toBe("new");
  expect(service.made).toEqual(["old", "new"]);
});

it("leaves the earlier thing to itself when another form is opened", async () => {
  await failUnseen("one");
  service.isUnreadable = false;
  await create("two", { current: undefined });
  expect(service.made).toEqual(["old", "one", "two"]);
});

// A refusal clears the attempt; after a lost response it stays, but the search finds nothing, and
// the request is sent again.
it.each([lost, refused])("tries again after an attempt that made nothing: $message", async (error) => {
  service.fault = { error, isMade: false };
  await expect(create("new", attempt)).rejects.toThrow(error);
  service.fault = undefined;
  expect(await create("new", attempt)).toBe("new");
  expect(service.made).toEqual(["old", "new"]);
});

test("what is of no use without the response is undone right after the failure, and never later", async () => {
  const createSecret = createOrUndo({
    create: make,
    getMark: async () => service.made.length,
    undo: async (name, count) => service.made.splice(findSince(name, count), 1),
  });
  service.fault = { error: gateway, isMade: true };
  await expect(createSecret("old")).rejects.toThrow(gateway);
  // The second `old`, made since the mark of 1, is gone again, and the older one stays.
  expect(service.made).toEqual(["old"]);
  service.fault = undefined;
  await createSecret("old");
  expect(service.made).toEqual(["old", "old"]);
});
