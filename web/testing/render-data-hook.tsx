import { QueryClientProvider } from "@tanstack/react-query";
import { renderHook } from "vitest-browser-react";
import { queryClient } from "@/foundation/query/query-client.instance";

/** Renders a hook that reads server data, with the page's query client. */
export function renderDataHook<Result>(useHook: () => Result) {
  return renderHook(() => useHook(), {
    wrapper: ({ children }) => <QueryClientProvider client={queryClient()}>{children}</QueryClientProvider>,
  });
}
