import { useMemo } from "react";
import { catalogueItemQuery, catalogueQuery } from "@/services/workflows/items.get";
import type { CatalogueItem } from "./composer-insert";

const listItems = (keys: readonly string[] = []): CatalogueItem[] =>
  keys.flatMap((key) => {
    const item = catalogueItemQuery.read(key);
    return item ? { ...item, key } : [];
  });

/** The triggers and actions that a prompt can name; none until they are loaded. */
export function useCatalogueItems(): CatalogueItem[] {
  const { data } = catalogueQuery.useQuery(undefined);
  return useMemo(() => listItems(data?.keys), [data]);
}
