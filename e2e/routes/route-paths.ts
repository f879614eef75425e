import { generatePath, type RouteObject } from "react-router";
import type { SandboxControl } from "../../sandbox/testing/control-client";
import { routes } from "../../web/routes";
import { ROUTE_SAMPLES } from "./route-samples";

function listPaths(entries: RouteObject[], parent = ""): string[] {
  return entries.flatMap(({ path, children = [] }) => {
    const full = (path?.startsWith("/") ? path.slice(1) : [parent, path].filter(Boolean).join("/")) ?? "";
    return [full, ...listPaths(children, full)];
  });
}

/** The full path of every route in the route table, without a leading slash. */
export const ROUTE_PATHS = [...new Set(listPaths(routes))];

/** Fills a route's parameters with its samples, and throws when one has none. */
export async function createSampleUrl(path: string, sandbox: SandboxControl): Promise<string> {
  const params: Record<string, string> = {};
  for (const [prefix, sample] of Object.entries(ROUTE_SAMPLES)) {
    if (`${path}/`.startsWith(`${prefix}/`)) Object.assign(params, await sample(sandbox));
  }
  const missing = path.match(/(?<=:)\w+/g)?.filter((name) => !params[name]) ?? [];
  if (missing.length > 0)
    throw new Error(`Add sample values for ${missing.join(", ")} of "${path}" to route-samples.ts`);
  return generatePath(`/${path}`, params);
}
