import { Button } from "@/design-system/button/Button";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";

/** The way to our own support; there only once its chat can be opened. */
export function ChatWithUsButton() {
  const state = useWidgetState();
  if (!state) return null;
  return (
    <Button kind="secondary" onClick={() => toggleChatWidget(state)}>
      Chat with us
    </Button>
  );
}
