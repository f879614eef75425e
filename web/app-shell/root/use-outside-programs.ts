import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { startOutsidePrograms } from "@/services/analytics/start-outside-programs";
import { isSignedOutPath } from "./signed-out-paths";

/** Analytics and monitoring wait until the first screen has been drawn and the page has nothing else to do. */
export function useOutsidePrograms(): void {
  useMountEffect(() => {
    const [navigation] = performance.getEntriesByType("navigation");
    const start = () =>
      void startOutsidePrograms({
        isSignedIn: !isSignedOutPath(location.pathname),
        url: navigation?.name ?? location.href,
      });
    if (typeof requestIdleCallback === "function") requestIdleCallback(start);
    else setTimeout(start, 2000);
  });
}
