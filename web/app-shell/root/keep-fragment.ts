import type { DataStrategyResult, MiddlewareFunction } from "react-router";
import { isSignedOutPath } from "./signed-out-paths";

/**
 * Has a loader's redirect keep the fragment of the URL, as browsers do. The loader needn't know it. The fragment of a
 * sign-in holds its tokens, which must not go on to the next page.
 */
export const keepFragment: MiddlewareFunction = async ({ url }, next) => {
  const results = (await next()) as Record<string, DataStrategyResult>;
  if (!url.hash || isSignedOutPath(url.pathname)) return results;
  for (const { result } of Object.values(results)) {
    if (!(result instanceof Response)) continue;
    const target = result.headers.get("Location");
    if (target?.startsWith("/") && !target.includes("#")) result.headers.set("Location", target + url.hash);
  }
  return results;
};
