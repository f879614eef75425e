import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { groupBy } from "es-toolkit";

const SAMPLE_SIZE = 10;

export interface QueryGroupSize {
  count: number;
  estimatedSizeKB: number;
}

/** The service and the kind of record: what the keys of one module have in common. */
const getGroup = (key: QueryKey) => key.slice(0, 2).map(String).join("/");

function measure(data: unknown): number | undefined {
  try {
    const text: string | undefined = JSON.stringify(data);
    return text === undefined ? undefined : text.length * 2;
  } catch {
    return undefined;
  }
}

/** How much the cache holds, from a sample of each group's entries. */
export function estimateQueryCacheSize(client: QueryClient): Record<string, QueryGroupSize> {
  const groups = groupBy(client.getQueryCache().getAll(), ({ queryKey }) => getGroup(queryKey));
  const result: Record<string, QueryGroupSize> = {};
  const total: QueryGroupSize = { count: 0, estimatedSizeKB: 0 };
  for (const [group, queries] of Object.entries(groups)) {
    const sizes = queries
      .slice(0, SAMPLE_SIZE)
      .map(({ state }) => measure(state.data))
      .filter((size) => size !== undefined);
    const average = sizes.reduce((sum, size) => sum + size, 0) / (sizes.length || 1);
    const size = { count: queries.length, estimatedSizeKB: (average * queries.length) / 1024 };
    result[group] = size;
    total.count += size.count;
    total.estimatedSizeKB += size.estimatedSizeKB;
  }
  return { ...result, _total: total };
}
