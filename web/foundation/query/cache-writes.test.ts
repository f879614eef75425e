/*
 * Checks what the query cache holds when data is patched, replaced or invalidated while a request
 * for it is under way. No server is involved: each fetch adds a deferred response to a shared
 * list, and the test settles it at the moment it chooses. One resource holds single records, the
 * other a list of ids that hands the records it loads to the first. The query client is shared
 * too, so it is emptied before each test.
 */
import { type InfiniteData, InfiniteQueryObserver, QueryObserver } from "@tanstack/react-query";
import { beforeEach, expect, it, vi } from "vitest";
import { type Deferred, deferred } from "../async/promise-utils";
import { patchQuery } from "./cache-writes";
import { queryClient } from "./query-client.instance";
import { createEntityQuery, createListQuery } from "./resource";
import { invalidateQuery, refreshQueries } from "./single-query";

interface Person {
  id: string;
  version: number;
  isAway?: boolean;
}

let requests: Deferred<unknown>[];
function request<Response>(): Promise<Response> {
  const response = deferred<unknown>();
  requests.push(response);
  return response.promise as Promise<Response>;
}
/**
 * Settles the latest request and does nothing if none has started, so the fetch under test must
 * come first. Earlier requests are reached through their index.
 */
const respond = (response: unknown) => requests.at(-1)?.resolve(response);

const getKey = (id: string) => ["people", id];
const people = createEntityQuery<Person>({ getKey, fetch: request, freshness: "pushed" });
const team = createListQuery<Person>({
  key: ["team"],
  fetch: request,
  // The response contains whole records, but the list caches just these ids; reading it gives
  // ["ann", "cy"].
  getId: ({ id }) => id,
  setEntity: people.set,
  freshness: "pushed",
});
const ann = (version: number): Person => ({ id: "ann", version });
const leave = (person: Person) => ({ ...person, isAway: true });
const isInvalidated = (key: readonly unknown[]) => queryClient().getQueryState(key)?.isInvalidated;

const PAGED = ["paged"];
async function showFirstPage() {
  const list = new InfiniteQueryObserver(queryClient(), {
    queryKey: PAGED,
    queryFn: () => request<string[]>(),
    initialPageParam: 0,
    // The result is never undefined, so there is always a next page to fetch.
    getNextPageParam: (_, pages) => pages.length,
  });
  // The observer has no subscriber, so nothing loads until this call, which starts the request
  // that the next line answers.
  const loading = list.refetch();
  respond(["a", "b"]);
  await loading;
  return list;
}

beforeEach(() => {
  requests = [];
  queryClient().clear();
});

it("keeps changes to earlier pages when the next page arrives", async () => {
  const loading = (await showFirstPage()).fetchNextPage();
  // The next page was requested while page 0 was still ["a", "b"]. Writing back the pages from
  // that moment would undo this patch.
  patchQuery<InfiniteData<string[]>>(PAGED, (list) => ({ ...list, pages: list.pages.with(0, ["new", "a"]) }));
  respond(["c"]);
  expect((await loading).data?.pages).toEqual([["new", "a"], ["c"]]);
});

it("doesn't take an invalidated list for fresh because of one more page", async () => {
  const list = await showFirstPage();
  await invalidateQuery(PAGED);
  const loading = list.fetchNextPage();
  respond(["c"]);
  await loading;
  // Loading page 1 says nothing about whether page 0 is still current, so the mark has to outlast
  // a successful fetch.
  expect(isInvalidated(PAGED)).toBe(true);
});

it("leaves the invalidated mark on what is patched, and clears it for a whole record", async () => {
  people.set("ann", ann(1));
  team.set(["ann", "bob"]);
  await Promise.all([people.invalidate("ann"), team.invalidate()]);
  // This and the two list changes below touch only part of what is cached, so they can't vouch for
  // the rest. The complete record set later can, and it clears the mark.
  people.update("ann", leave);
  team.removeId("bob");
  await team.addId("cy");
  expect([isInvalidated(getKey("ann")), isInvalidated(team.key), team.read()]).toEqual([true, true, ["ann", "cy"]]);
  people.set("ann", ann(2));
  expect(isInvalidated(getKey("ann"))).toBe(false);
});

it.each([
  ["patch", () => people.update("ann", leave), leave(ann(2))],
  ["whole record", () => people.set("ann", ann(3)), ann(3)],
])("keeps a %s that is pushed during a refetch, but only for that one", async (_, push, expected) => {
  people.set("ann", ann(1));
  const loading = people.fetch("ann");
  // The push lands between request and response. A patch is applied again to the response, giving
  // version 2 with isAway, whereas a whole record of version 3 takes its place.
  push();
  respond(ann(2));
  expect([await loading, people.read("ann")]).toEqual([expected, expected]);

  // The earlier push must not be replayed here: version 4 arrives without isAway.
  const reloading = people.fetch("ann");
  respond(ann(4));
  expect(await reloading).toEqual(ann(4));
});

it("keeps changes to a list and to its records while the list loads", async () => {
  const loading = team.ensure();
  team.removeId("bob");
  void team.addId("cy");
  // Ann isn't cached yet at this point. The patch has to wait for the record that the list's
  // response brings.
  people.update("ann", leave);
  respond([ann(1), { id: "bob", version: 1 }]);
  expect(await loading).toEqual(["ann", "cy"]);
  expect(people.read("ann")).toEqual(leave(ann(1)));
});

it("lets a resource choose the newer of two copies, wherever they come from", async () => {
  // On equal versions the incoming copy wins. Here version 3 is cached, so neither the pushed 1
  // nor the fetched 2 replaces it.
  const merge = (cached: Person, incoming: Person) => (incoming.version < cached.version ? cached : incoming);
  const versioned = createEntityQuery<Person>({ getKey, fetch: request, merge, freshness: "pushed" });
  versioned.set("ann", ann(3));
  versioned.set("ann", ann(1));
  const loading = versioned.fetch("ann");
  respond(ann(2));
  expect(await loading).toEqual(ann(3));
});

it("doesn't take a response for fresh that was requested before the invalidation", async () => {
  const loading = people.ensure("ann");
  // The request is already on its way, so its response may describe the state before the change
  // and can't clear the mark.
  await people.invalidate("ann");
  respond(ann(1));
  await loading;
  expect(isInvalidated(getKey("ann"))).toBe(true);
});

it("fetches again what is invalidated during its first load on screen, and reports a failure", async () => {
  // A subscribed observer makes the query active, which starts its first request and lets the
  // refresh below apply to it.
  new QueryObserver(queryClient(), people.getOptions("ann")).subscribe(() => {});
  const refreshing = refreshQueries({ queryKey: ["people"] });
  respond(ann(1));
  // The first response was requested before the refresh, so a second request has to follow. Its
  // failure must reach the caller of refreshQueries, even though the first load succeeded.
  await vi.waitFor(() => expect(requests).toHaveLength(2));
  requests[1]?.reject(new Error("Unavailable"));
  await expect(refreshing).rejects.toThrow("Unavailable");
});
