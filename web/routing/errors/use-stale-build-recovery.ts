import { useEffect, useState } from "react";
import { isPageServed, whenPageServed } from "@/foundation/stale-build/page-server";
import { isStaleBuildError, KEPT_AFTER, reloadForStaleBuild } from "@/foundation/stale-build/stale-build";

export const Recovery = { None: "none", Wait: "wait", Reload: "reload" } as const;
export type Recovery = (typeof Recovery)[keyof typeof Recovery];

/**
 * What is done about a screen whose code can't load. If the server doesn't respond, the page waits for it. Then only a
 * reload helps: the server has a new build, or the browser remembers that the module has failed.
 */
export function useStaleBuildRecovery(error: unknown): Recovery {
  const [recovery, setRecovery] = useState<Recovery>(isStaleBuildError(error) ? Recovery.Reload : Recovery.None);

  useEffect(() => {
    if (!isStaleBuildError(error)) return;
    let isMounted = true;
    async function recover(): Promise<void> {
      if (!(await isPageServed())) {
        setRecovery(Recovery.Wait);
        await whenPageServed();
      }
      if (isMounted) setRecovery(reloadForStaleBuild() ? Recovery.Reload : Recovery.None);
    }
    void recover();
    // Whoever has just kept the page over a reload, and then left their form, needs another one.
    const timer = setTimeout(recover, 2 * KEPT_AFTER);
    return () => {
      isMounted = false;
      clearTimeout(timer);
    };
  }, [error]);

  return recovery;
}
