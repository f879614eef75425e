/*
 * Loads the licenses and splits them up: the list's entry holds only ids, and the records go to
 * `licenseQuery`. The hook joins the two again, so a pushed license shows up without the list
 * being fetched anew.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import type { FernholtLicense } from "../help-desk.types";
import { licenseQuery } from "./licenses.get";
import { licensesClient } from "./licenses.instance";
import { licensesKeys } from "./licenses.keys";

/** Holds one license, the organization's. Unlike `useLicenseSuspense` it needn't wait for the agent. */
export const licensesQuery = createListQuery({
  key: licensesKeys.list,
  fetch: () => unwrap(licensesClient().list()),
  getId: (license) => String(license.ID),
  setEntity: licenseQuery.set,
  freshness: "pushed",
});

export function useOrganizationLicense(): FernholtLicense {
  const [id] = licensesQuery.useSuspenseQuery().data;
  // An empty list leaves `id` undefined. Throwing keeps the return type free of `undefined` and
  // stops the hook before it asks for a record that has no id.
  if (id === undefined) throw new Error("The organization has no help-desk license");
  return licenseQuery.useSuspenseQuery(id).data;
}
