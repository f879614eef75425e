import { layout, type RouteConfigEntry } from "@react-router/dev/routes";

/** Makes routes reachable only while the environment flag with this key is on. A flag can have one guard. */
export const flagGuardLayout = (flagKey: string, children: RouteConfigEntry[]): RouteConfigEntry =>
  layout("routing/flag-guard/flag-guard.route.tsx", { id: `flag-guard:${flagKey}` }, children);
