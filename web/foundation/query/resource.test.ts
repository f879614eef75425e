/*
 * Drives an entity query through the shared cache with responses that the tests settle by hand, so
 * that a change can come while a request is pending and the length of `responses` counts the
 * requests.
 */
import { beforeEach, expect, it, onTestFinished, vi } from "vitest";
import { type Deferred, deferred } from "../async/promise-utils";
import { MS_PER_MINUTE } from "../format/milliseconds";
import { queryClient } from "./query-client.instance";
import { createEntityQuery } from "./resource";

interface Person {
  name: string;
  isAway?: boolean;
}

let responses: Deferred<Person>[];
const people = createEntityQuery<Person>({
  getKey: (id) => ["people", id],
  fetch: () => {
    const response = deferred<Person>();
    responses.push(response);
    return response.promise;
  },
  freshness: "minute",
});
const leave = (person: Person) => ({ ...person, isAway: true });

beforeEach(() => {
  responses = [];
  queryClient().clear();
});

it("keeps a change that comes while the entity is being fetched", async () => {
  void people.ensure("a");
  // Nothing is cached yet, so the patch is only logged. The running fetch keeps `update` from
  // invalidating, hence the single request below.
  people.update("a", leave);
  responses[0]?.resolve({ name: "Ann" });
  await vi.waitFor(() => expect(people.read("a")).toEqual({ name: "Ann", isAway: true }));
  expect(responses).toHaveLength(1);
});

it("opens a screen with what has grown old, and reads it again meanwhile", async () => {
  people.set("a", { name: "Ann" });
  await people.ensure("a");
  expect(responses).toHaveLength(0);
  vi.spyOn(Date, "now").mockReturnValue(Date.now() + MS_PER_MINUTE);
  onTestFinished(() => void vi.restoreAllMocks());
  // The request is still unanswered here, so `ensure` must return the old copy without waiting for
  // it.
  expect(await people.ensure("a")).toEqual({ name: "Ann" });
  responses[0]?.resolve({ name: "Anna" });
  await vi.waitFor(() => expect(people.read("a")).toEqual({ name: "Anna" }));
});

it("changes what is cached at once, and fetches nothing for the rest", () => {
  people.set("a", { name: "Ann" });
  people.update("a", leave);
  // Being neither cached nor in flight, "b" is invalidated by `update`, which must not start a
  // request.
  people.update("b", leave);
  expect([people.read("a"), people.read("b")]).toEqual([{ name: "Ann", isAway: true }, undefined]);
  expect(responses).toHaveLength(0);
});
