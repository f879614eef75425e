import { LinkButton } from "@/design-system/link/LinkButton";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";

/** Ends a sentence that offers help. Absent until the support chat is ready. */
export function ChatWithUsLink({ canHide = false }: { canHide?: boolean }) {
  const state = useWidgetState();
  if (!state) return null;
  return (
    <>
      {" or "}
      <LinkButton onClick={() => toggleChatWidget(state, { canHide })}>chat with us</LinkButton>
    </>
  );
}
