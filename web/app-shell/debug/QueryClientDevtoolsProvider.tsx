/*
 * Wraps the application in the shared query client and adds a lazily loaded inspector while a
 * session flag is on.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { type ReactNode, Suspense, useSyncExternalStore } from "react";
import { queryClient } from "@/foundation/query/query-client.instance";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { isDevtoolsEnabled, subscribeToDevtoolsFlag } from "./session-flag";

/**
 * The inspector's code is requested when it is first rendered, so sessions without the flag don't
 * download it.
 */
const QueryInspector = lazyWithRetry(async () => (await import("./QueryInspector")).QueryInspector);

/** Provides the query client, and shows the inspector while it is enabled for this browser session. */
export function QueryClientDevtoolsProvider({ children }: { children: ReactNode }) {
  // The last argument is the value for server rendering, where the inspector stays off.
  const isInspected = useSyncExternalStore(subscribeToDevtoolsFlag, isDevtoolsEnabled, () => false);
  return (
    <QueryClientProvider client={queryClient()}>
      {children}
      {isInspected && (
        <Suspense>
          <QueryInspector />
        </Suspense>
      )}
    </QueryClientProvider>
  );
}
