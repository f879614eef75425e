import { Button } from "@/design-system/button/Button";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";

/** Opens our support chat; hidden until that chat is ready. */
export function ChatWithUsButton() {
  const state = useWidgetState();
  if (!state) return null;
  return (
    <Button kind="secondary" onClick={() => toggleChatWidget(state)}>
      Chat with us
    </Button>
  );
}
