import { silence } from "@/design-system/focus/typing";
import type { WidgetState } from "./widget-state";

interface ToggleOptions {
  /** An open chat is closed instead of left alone. */
  canHide?: boolean;
  /** Prefills the message box when the chat opens. */
  messageDraft?: string;
}

/** Opens the support chat. Does nothing while it isn't ready. */
export function toggleChatWidget(
  state: WidgetState | null,
  { canHide = false, messageDraft }: ToggleOptions = {},
): void {
  if (!state) return;
  if (state.visibility !== "maximized") {
    // Its window takes the focus late, and what is typed until then is for no customer.
    silence();
    if (messageDraft === undefined) window.QuintaroWidget?.call("maximize");
    else window.QuintaroWidget?.call("maximize", { messageDraft });
  } else if (canHide) {
    window.QuintaroWidget?.call("hide");
  }
}
