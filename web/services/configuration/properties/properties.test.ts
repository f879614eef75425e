/*
 * Tests the client ids and the reading, saving, patching and invalidating of settings against a
 * mocked service and the real query cache. Most checks look at the cache itself: which entries
 * became stale, which were changed and which kept their identity.
 */
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { ClientType, getClientId, getClientType } from "./client-types";
import { propertiesKeys } from "./properties.keys";
import {
  groupPropertiesQuery,
  groupsPropertiesQuery,
  invalidateGroupProperties,
  patchGroupProperties,
} from "./properties.list-groups";
import { fetchLicensePropertiesIfPossible, licensePropertiesQuery } from "./properties.list-license";
import { updateLicenseProperties } from "./properties.update-license";

mockToken();

/**
 * Undefined if the cache has no such entry, so an expected false also proves that the entry
 * exists.
 */
const isStale = (key: readonly unknown[]) => queryClient().getQueryState(key)?.isInvalidated;

// The tests share one query client, and an entry left over from another test could be served
// without a request.
beforeEach(() => queryClient().clear());

test("an environment has an id for each client type that it knows", () => {
  // Tests run in the staging environment.
  expect(getClientId(ClientType.LINE)).toBeUndefined();
  // The empty array drops the types that have no id in this environment.
  const ids = Object.values(ClientType).flatMap((type) => getClientId(type) ?? []);
  // The set makes an id that two types share lower the count.
  expect(new Set(ids).size).toBe(14);
  expect(ids.every((id) => /^[\da-f]{32}$/.test(id))).toBe(true);
  expect(getClientType(getClientId(ClientType.WHATSAPP) ?? "")).toBe("whatsapp");
});

test("a saved workspace setting refreshes its namespace and what was read without one", async () => {
  const requests = mockService({ list_license_properties: {}, update_license_properties: {} });
  // One entry without a namespace, one in the namespace to be saved and one in another.
  for (const request of [{}, { namespace: "core" }, { namespace: "chats", name_prefix: "manual" }]) {
    await licensePropertiesQuery.ensure(request);
  }
  const properties = { core: { continuous_chat_widget_enabled: "1" } };
  await updateLicenseProperties({ update: { properties } });

  // Without `opened`, the properties are sent unchanged. No component watches the entries, so
  // marking them as stale causes no request after the update.
  expect(requests.at(-1)?.body).toEqual({ properties });
  // The keys are written out rather than built with propertiesKeys, so a change to their shape
  // fails here.
  expect(isStale(["configuration-api", "properties", "license", null, "all"])).toBe(true);
  expect(isStale(["configuration-api", "properties", "license", "core", "all"])).toBe(true);
  expect(isStale(["configuration-api", "properties", "license", "chats", "manual"])).toBe(false);
});

test("workspace settings that fail to load are tried twice, then treated as missing", async () => {
  const requests = mockService({ list_license_properties: new Refusal(500) });
  await expect(fetchLicensePropertiesIfPossible()).resolves.toBeUndefined();
  // One request comes from ensure and one from prefetch.
  expect(requests).toHaveLength(2);
});

test("a team missing from the response is an error", async () => {
  const requests = mockService({ list_groups_properties: [{ id: 1, properties: {} }] });
  await expect(groupPropertiesQuery.ensure({ group_id: 2, namespace: "core" })).rejects.toThrow(
    "Group 2 not found in response",
  );
  // The "all" in the cache key is only a placeholder and isn't sent as a name prefix.
  expect(requests[0]?.body).toEqual({ group_ids: [2], namespace: "core" });
});

test("saved team settings show at once where they are held, and touch nothing else", () => {
  const group = (id: number) => ({ id, properties: { chats: { manual_routing: 0 } } });
  const held = { group_id: 1, namespace: "chats" };
  const otherNames = { ...held, name_prefix: "privacy." };
  // "manual" covers manual_routing, so this entry holds the changed setting, unlike the one for
  // "privacy.".
  const several = { group_ids: [1, 2], namespace: "chats", name_prefix: "manual" };
  groupPropertiesQuery.set(held, group(1));
  groupPropertiesQuery.set(otherNames, group(1));
  groupsPropertiesQuery.set(several, [group(1), group(2)]);
  const before = [groupPropertiesQuery.read(otherNames), groupsPropertiesQuery.read(several)?.[1]];

  // No entry is cached for "core", so that part of the change has nowhere to go.
  patchGroupProperties([1], { chats: { manual_routing: 1 }, core: { other: true } });
  const patched = { id: 1, properties: { chats: { manual_routing: 1 } } };
  expect(groupPropertiesQuery.read(held)).toEqual(patched);
  expect(groupsPropertiesQuery.read(several)?.[0]).toEqual(patched);
  // toBe compares identity: the entry must be the same object as before, not an equal copy.
  expect(groupPropertiesQuery.read(otherNames)).toBe(before[0]);
  expect(groupsPropertiesQuery.read(several)?.[1]).toBe(before[1]);

  // The count rises with each write to an entry, even of equal data, so an unchanged count shows
  // that the second patch wrote nothing.
  const { dataUpdateCount } = queryClient().getQueryState(propertiesKeys.listGroups(several)) ?? {};
  patchGroupProperties([1], { chats: { manual_routing: 1 } });
  expect(queryClient().getQueryState(propertiesKeys.listGroups(several))?.dataUpdateCount).toBe(dataUpdateCount);
});

test("invalidating a team's settings reaches its own entries and those of several teams", async () => {
  // Only the first entry matches both the team and the namespaces invalidated below.
  const entries = [
    { group_id: 1, namespace: "core" },
    { group_id: 1, namespace: "quintaro" },
    { group_id: 2, namespace: "core" },
  ];
  for (const entry of entries) groupPropertiesQuery.set(entry, { id: entry.group_id, properties: {} });
  groupsPropertiesQuery.set({ group_ids: [2, 3], namespace: "chats" }, []);
  await invalidateGroupProperties([1], ["core", "chats"]);
  expect(entries.map((entry) => isStale(propertiesKeys.listGroup(entry)))).toEqual([true, false, false]);
  // Stale although team 1 isn't in the list, since lists are matched by namespace only.
  expect(isStale(propertiesKeys.listGroups({ group_ids: [2, 3], namespace: "chats" }))).toBe(true);
});
