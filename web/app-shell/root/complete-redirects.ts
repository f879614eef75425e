import {
  createPath,
  type DataRouter,
  type DataStrategyResult,
  type MiddlewareFunction,
  NavigationType,
} from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { isSignedOutPath } from "./signed-out-paths";

/**
 * Has a loader's redirect do as browsers do, so that the loader needn't know where the user comes from.
 *
 * The fragment of the URL is kept. That of a sign-in holds its tokens, which must not go on to the next page.
 *
 * No address that only leads on stays in the history, where Back would lead to it and on again. After a click it isn't
 * there yet: the last entry is the page that the user leaves, and stays, unless the redirect leads back to that page. The
 * router knows which it is. It could hand that over in its `getContext`, but would then begin each navigation too late
 * for `useIsLeaving`.
 */
export const completeRedirects =
  (getRouter: () => DataRouter): MiddlewareFunction =>
  async ({ url }, next) => {
    const results = (await next()) as Record<string, DataStrategyResult>;
    const { navigation, location } = getRouter().state;
    const isInHistory = navigation.historyAction !== NavigationType.Push;
    for (const { result } of Object.values(results)) {
      const target = result instanceof Response && result.headers.get("Location");
      if (!target) continue;
      if (isInHistory || target === stripBasename(createPath(location))) result.headers.set("X-Remix-Replace", "true");
      if (url.hash && !isSignedOutPath(url.pathname) && target.startsWith("/") && !target.includes("#")) {
        result.headers.set("Location", target + url.hash);
      }
    }
    return results;
  };
