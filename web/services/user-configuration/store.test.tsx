/*
 * Checks that writes to the configuration store go out in order, keep changes made elsewhere and
 * end up in the right place of the cached copy. `window.fetch` is replaced, so requests are
 * recorded and answered here without a network. The tests share one query client, which is why it
 * is emptied before each of them.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";
import { CacheProvider } from "@/testing/render-in-app";
import { runMutation } from "@/testing/run-mutation";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { storeQuery } from "./store.get";
import { useUpdateUserAppConfigurationKey } from "./store.update";
import { findStoreValue, getStoreKeys, writeStoreValue } from "./store-utils";

const ORDER = getStoreKeys().INBOX.NAVIGATION.SECTIONS_ORDER;
const COLUMNS = getStoreKeys().CUSTOMERS.REAL_TIME.COLUMNS;
/**
 * Belongs to the creator `a1`, which the test of creators below relies on.
 */
const stored = { key_id: ORDER.KEY_ID, key_name: ORDER.NAME, value_type: "json", value: 1, creator_id: "a1" };

/** All requests in order; a write stays pending until the test responds to it. */
let requests: { name: string; answer: (response: Response) => void }[];
const names = () => requests.map(({ name }) => name);

// Installing the fetch mock anew also replaces the implementation that a single test has set for
// itself.
beforeEach(() => {
  requests = [];
  queryClient().clear();
  vi.spyOn(window, "fetch").mockImplementation((input, init) => {
    // Method, last path segment and body. The read becomes `GET store`, where `trim` removes the
    // space left by the absent body, and a write becomes `PUT`, the key's id and its JSON.
    const name = `${init?.method} ${String(input).split("/").at(-1)} ${init?.body ?? ""}`.trim();
    return new Promise((answer) => {
      requests.push({ name, answer });
      if (init?.method === "GET") answer(Response.json({ data: [{ client_id: "app", values: [stored] }] }));
    });
  });
});

it("sends the writes of one key one after another and reads the store again after the last", async () => {
  await storeQuery.ensure();
  const { result } = await renderHook(
    () => ({
      store: storeQuery.useQuery(),
      order: useUpdateUserAppConfigurationKey(ORDER.KEY_ID),
      columns: useUpdateUserAppConfigurationKey(COLUMNS.KEY_ID),
    }),
    { wrapper: CacheProvider },
  );
  // Both writes of `ORDER` share a mutation scope, so the second waits for the first one's
  // response. `COLUMNS` has a scope of its own and goes out at once, which makes it the third
  // request although it was started last.
  result.current.order.mutate({ keyId: ORDER.KEY_ID, value: 1 });
  result.current.order.mutate({ keyId: ORDER.KEY_ID, value: 2 });
  result.current.columns.mutate({ keyId: COLUMNS.KEY_ID, value: 3 });
  const first = `PUT ${ORDER.KEY_ID} {"value":1}`;
  const second = `PUT ${ORDER.KEY_ID} {"value":2}`;
  const other = `PUT ${COLUMNS.KEY_ID} {"value":3}`;
  await vi.waitFor(() => expect(names()).toEqual(["GET store", first, other]));
  requests[1]?.answer(new Response("OK"));
  await vi.waitFor(() => expect(names().slice(3)).toEqual([second]));
  // Index 3 is the second write of `ORDER` and index 2 that of `COLUMNS`. One of them fails to
  // show that a failed write counts as settled too and doesn't prevent the final read.
  requests[3]?.answer(new Response("", { status: 400 }));
  requests[2]?.answer(new Response("OK"));
  await vi.waitFor(() => expect(queryClient().isMutating()).toBe(0));
  // The first write settled with three updates pending and only one settling, so it skipped the
  // refetch. Only the end of the last updates may cause one.
  expect(names().slice(4)).toEqual(["GET store"]);
});

it("keeps what another device has changed in the same value", async () => {
  const [before, elsewhere] = [
    { order: ["a", "b"], hidden: ["c"] },
    { order: ["b", "a"], hidden: ["c"] },
  ];
  const values = [{ ...stored, key_id: COLUMNS.KEY_ID, value: elsewhere }];
  // The block carries the real client id because `sendUpdate` searches by it. With another id
  // nothing would be found, `before` would stand in for the stored value, and the order from the
  // other device would be lost.
  const fetch = vi
    .spyOn(window, "fetch")
    .mockImplementation(async (_, init) =>
      init?.method === "GET"
        ? Response.json({ data: [{ client_id: getClientId(ClientType.RUXO_APP), values }] })
        : new Response("OK"),
    );
  // The user's edit only adds "b" to `hidden`, but the value still has the old order a, b. Sent
  // unchanged it would undo the order b, a. Passing `before` makes the update read the store first
  // and apply just the edit to what is there.
  const value = { ...before, hidden: ["c", "b"] };
  await runMutation(() => useUpdateUserAppConfigurationKey(COLUMNS.KEY_ID), { keyId: COLUMNS.KEY_ID, value, before });
  const sent = fetch.mock.calls.findLast(([, init]) => init?.method === "PUT")?.[1]?.body;
  expect(JSON.parse(String(sent)).value).toEqual({ order: ["b", "a"], hidden: ["c", "b"] });
});

it("writes into the cached store alone what belongs to the key and its creator", async () => {
  // Without a cached store there is nothing to patch. Creating one from this single value would
  // make it look like the complete store.
  writeStoreValue("app", ORDER, 2, "json");
  expect(storeQuery.read()).toBeUndefined();

  await storeQuery.ensure();
  // No entry of `a2` exists, so this one is appended, whereas the write for `a1` replaces 1 with 3
  // in place. The application `other` has no block yet and gets a new one holding its single
  // value.
  writeStoreValue("app", ORDER, 2, "json", { creatorId: "a2" });
  writeStoreValue("app", ORDER, 3, "json", { creatorId: "a1" });
  writeStoreValue("other", COLUMNS, 4, "json");
  const store = storeQuery.read() ?? { data: [] };
  expect(store.data[0]?.values.map(({ creator_id, value }) => [creator_id, value])).toEqual([
    ["a1", 3],
    ["a2", 2],
  ]);
  expect(findStoreValue(store, "other", COLUMNS.KEY_ID)?.value).toBe(4);
  expect(findStoreValue(store, "nobody", COLUMNS.KEY_ID)).toBeNull();
});

// The write happens after the read has started and before its result arrives. The read must then
// resolve to 2, although the mocked response says 1.
it("keeps a value that is written while the store is being read", async () => {
  const reading = storeQuery.ensure();
  writeStoreValue("app", ORDER, 2, "json");
  expect(findStoreValue(await reading, "app", ORDER.KEY_ID)?.value).toBe(2);
});
