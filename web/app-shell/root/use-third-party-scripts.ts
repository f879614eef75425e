import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { startThirdPartyScripts } from "@/services/analytics/start-third-party-scripts";
import { isSignedOutPath } from "./signed-out-paths";

/** Analytics and monitoring wait until the first screen has been rendered and the page has nothing else to do. */
export function useThirdPartyScripts(): void {
  useMountEffect(() => {
    const [navigation] = performance.getEntriesByType("navigation");
    const start = () => {
      const url = navigation?.name ?? location.href;
      void startThirdPartyScripts({ isSignedIn: !isSignedOutPath(location.pathname), url });
    };
    if (typeof requestIdleCallback === "function") requestIdleCallback(start);
    else setTimeout(start, 2000);
  });
}
