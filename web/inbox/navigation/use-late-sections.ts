import { startTransition, useEffect, useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { loadThroughOutage } from "@/foundation/stale-build/page-server";
import { useIsAfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";

type LateSections = typeof import("./sections-order/late-sections");

/** A floating panel mounts whenever it opens, and should have its entries by then. */
let loaded: LateSections | undefined;

export const loadLateSections = async (): Promise<LateSections> => {
  loaded = await loadThroughOutage(() => import("./sections-order/late-sections"));
  return loaded;
};

/** What the navigation needs only after the first screen. */
export function useLateSections(): LateSections | undefined {
  const [sections, setSections] = useState(loaded);
  const isDue = useIsAfterFirstScreen();
  useEffect(() => {
    if (!isDue || sections) return;
    loadLateSections().then(
      (result) => startTransition(() => setSections(result)),
      (error) => logError("Failed to load the inbox navigation:", error),
    );
  }, [isDue, sections]);
  return sections;
}
