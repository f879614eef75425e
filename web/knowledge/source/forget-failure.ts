import { queryClient } from "@/foundation/query/query-client.instance";

/** Drops failed requests, which would otherwise fail the source again as soon as it is opened a second time. */
export function forgetFailure(error: unknown): void {
  queryClient().removeQueries({ predicate: ({ state }) => state.status === "error" && state.error === error });
}
