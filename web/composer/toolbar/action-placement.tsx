/*
 * Shares one nullable placement between the parts of a composer: whoever opens a tool can set it,
 * and whoever reports the tool's use can read it. It starts as null and keeps its last value until
 * someone sets another.
 */
import { createContext, type ReactNode, useContext, useMemo, useState } from "react";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";

interface ActionPlacement {
  placement: AnalyticsPlacement | null;
  setPlacement: (placement: AnalyticsPlacement | null) => void;
}

/**
 * The null default is how `useActionPlacement` notices that no provider is above it.
 */
const ActionPlacementContext = createContext<ActionPlacement | null>(null);

/** Wraps a whole composer. */
export function ActionPlacementProvider({ children }: { children: ReactNode }) {
  const [placement, setPlacement] = useState<AnalyticsPlacement | null>(null);
  const value = useMemo(() => ({ placement, setPlacement }), [placement]);
  return <ActionPlacementContext value={value}>{children}</ActionPlacementContext>;
}

/** Where the current tool was opened from, for analytics. */
export function useActionPlacement(): ActionPlacement {
  const value = useContext(ActionPlacementContext);
  if (!value) throw new Error("useActionPlacement must be inside ActionPlacementProvider.");
  return value;
}
