import { useParams } from "react-router";
import { appendReferringLocation, type ReferringLocation } from "@/foundation/paths/customer-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useSearchReader } from "@/routing/search-params/use-search-params-writer";
import { type ContactsSort, useRememberedContactsSort, useUrlSort } from "./contacts-sort";

interface CustomerDetailUrlOverrides {
  segmentId?: string;
  /** Empty for the list alone. */
  customerId?: string;
  sort?: ContactsSort;
  query?: string;
  referringLocation?: ReferringLocation;
}

/** Returns a builder of contacts URLs. What isn't overridden stays as it is, and within a segment so do the filters. */
export function useBuildCustomerDetailUrl() {
  const route = useParams();
  const readSearch = useSearchReader();
  const [urlSort, rememberedSort] = [useUrlSort(), useRememberedContactsSort()];
  return ({
    segmentId = route.view,
    customerId = route.customerId ?? "",
    sort = urlSort ?? rememberedSort,
    query: newQuery,
    referringLocation,
  }: CustomerDetailUrlOverrides = {}): string => {
    if (!segmentId)
      throw new Error("segmentId is required. Provide it in overrides or ensure you're on a contacts page.");
    // The press that leads there may have applied a filter, too.
    const params = new URLSearchParams(readSearch());
    const query = newQuery ?? params.get("query");
    const filters = segmentId === route.view && params.get("filters");
    const search = String(new URLSearchParams({ ...sort, ...(query && { query }), ...(filters && { filters }) }));
    const path = `${AppPaths.customers.contacts}/${encodeURIComponent(segmentId)}/${encodeURIComponent(customerId)}`;
    const url = search ? `${path}?${search}` : path;
    return referringLocation ? appendReferringLocation(url, referringLocation) : url;
  };
}
