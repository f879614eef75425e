import { stripBasename } from "@/foundation/links/strip-basename";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { useRouterState } from "./use-router-state";

/** Whether the path, or a page below it, is open. Renders its caller only when that changes. */
export const useIsAtOrBelow = (path: string): boolean =>
  useRouterState(({ location }) => isAtOrBelow(stripBasename(location.pathname), path));
