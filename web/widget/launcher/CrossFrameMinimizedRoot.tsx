import type { Ref } from "react";
import { useWidgetSelector, useWidgetStore } from "../store/store-context";
import { MinimizedRoot } from "./MinimizedRoot";
import { continueInMessageBox } from "./visibility";

/** The minimized widget as the host page shows it. The markup renderer provides the store and the theme. */
export function CrossFrameMinimizedRoot({ onMinimizedRef }: { onMinimizedRef?: Ref<HTMLDivElement> }) {
  const store = useWidgetStore();
  const { rtl, isMinimized } = useWidgetSelector(() => {
    const { rtl, visibility } = store.getApplicationState();
    return { rtl, isMinimized: visibility.state === "minimized" };
  });

  function maximize(): void {
    continueInMessageBox(store);
    const visibility = { ...store.getApplicationState("visibility"), state: "maximized" } as const;
    store.setApplicationState({ pageFocused: true, applicationFocused: true, visibility });
  }
  // While the chat is open, no greeting may start its entrance and no message needs announcing here.
  return isMinimized && <MinimizedRoot dir={rtl ? "rtl" : "ltr"} onMaximize={maximize} innerRef={onMinimizedRef} />;
}
