import { QueryClientProvider } from "@tanstack/react-query";
import { renderHook } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";

interface Mutation<Result, Variables> {
  mutateAsync: (variables: Variables) => Promise<Result>;
}

/** Uses a mutation hook as a component would, on the page's own cache. */
export async function runMutation<Result, Variables>(
  useMutationHook: () => Mutation<Result, Variables>,
  variables: Variables,
): Promise<Result> {
  const { result } = await renderHook(() => useMutationHook(), {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient()}>{children}</QueryClientProvider>,
  });
  return result.current.mutateAsync(variables);
}
