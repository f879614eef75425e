/*
 * Gives the components below it the same query client that other code reaches through
 * `queryClient()`.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { queryClient } from "@/foundation/query/query-client.instance";

export function RootQueryProvider({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient()}>{children}</QueryClientProvider>;
}
