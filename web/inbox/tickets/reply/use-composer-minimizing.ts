import { useEffect, useState } from "react";
import { useSlateSelector } from "slate-react";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { track } from "@/services/analytics/analytics.instance";

/** Five lines: folding away less isn't worth a button. */
const MINIMIZABLE_HEIGHT = 105;

/** Lets the agent fold a long reply to read the thread. `hasToggle`: the recipients bar, which holds the toggle, is shown. */
export function useComposerMinimizing(editable: HTMLElement | null, hasToggle: boolean) {
  const [canMinimize, setCanMinimize] = useState(false);
  const [isMinimized, setIsMinimized] = useState(false);
  // Following the text at other times would render the composer on every key.
  const text = useSlateSelector((editor) => (isMinimized ? getPlainText(editor.children) : ""));

  // biome-ignore lint/correctness/useExhaustiveDependencies: a minimized editable keeps its size when its text changes.
  useEffect(
    () =>
      sharedResizeObserver.observe(editable, () => setCanMinimize((editable?.scrollHeight ?? 0) >= MINIMIZABLE_HEIGHT)),
    [editable, text],
  );

  if (isMinimized && !(canMinimize && hasToggle)) setIsMinimized(false);

  function toggleMinimized(): void {
    track().ticketComposerHeightToggled({ state: isMinimized ? "expanded" : "collapsed" });
    setIsMinimized(!isMinimized);
  }

  return { canMinimize, isMinimized, toggleMinimized };
}
