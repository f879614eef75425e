import { useSyncExternalStore } from "react";
import type { RouterState } from "react-router";
import { useRouter } from "./use-router";

/** A primitive value of the router's current state. Renders its caller only when that value changes. */
export function useRouterState<Value extends string | boolean>(select: (state: RouterState) => Value): Value {
  const router = useRouter();
  return useSyncExternalStore(
    (listener) => router.subscribe(listener),
    () => select(router.state),
  );
}
