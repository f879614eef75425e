/*
 * Counts new_event messages from agents while the chat widget is hidden, and starts again from
 * zero once it is maximized.
 */
import { useEffect, useState } from "react";
import { useWidgetState } from "@/services/support-chat/widget-state";

/** How many messages of the support team arrived while their chat was hidden. */
export function useUnreadSupportMessages(): number {
  const [count, setCount] = useState(0);
  const visibility = useWidgetState()?.visibility;
  useEffect(() => {
    if (visibility === "maximized") setCount(0);
    const widget = window.QuintaroWidget;
    // In any other state than hidden nothing is counted, but only maximizing clears what has been
    // counted so far.
    if (!widget || visibility !== "hidden") return;
    const countMessage = ({ author }: { author?: { type?: string } }) => {
      if (author?.type === "agent") setCount((previous) => previous + 1);
    };
    widget.on("new_event", countMessage);
    // off needs the same function that was given to on.
    return () => widget.off("new_event", countMessage);
  }, [visibility]);
  return count;
}
