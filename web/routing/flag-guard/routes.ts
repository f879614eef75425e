import { layout, type RouteConfigEntry } from "@react-router/dev/routes";
import { FLAG_GUARD_PREFIX } from "./flag-guard-prefix";

/** Makes routes reachable only while the environment flag with this key is on. A flag can have one guard. */
export const flagGuardLayout = (flagKey: string, children: RouteConfigEntry[]): RouteConfigEntry =>
  layout("routing/flag-guard/flag-guard.route.tsx", { id: FLAG_GUARD_PREFIX + flagKey }, children);
