import { beforeEach, expect, it, vi } from "vitest";
import { type Deferred, deferred } from "../async/promise-utils";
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
});
const leave = (person: Person) => ({ ...person, isAway: true });

beforeEach(() => {
  responses = [];
  queryClient().clear();
});

it("keeps a change that comes while the entity is being fetched", async () => {
  void people.ensure("a");
  people.update("a", leave);
  responses[0]?.resolve({ name: "Ann" });
  await vi.waitFor(() => expect(people.read("a")).toEqual({ name: "Ann", isAway: true }));
  expect(responses).toHaveLength(1);
});

it("changes what is cached at once, and fetches nothing for the rest", () => {
  people.set("a", { name: "Ann" });
  people.update("a", leave);
  people.update("b", leave);
  expect([people.read("a"), people.read("b")]).toEqual([{ name: "Ann", isAway: true }, undefined]);
  expect(responses).toHaveLength(0);
});
