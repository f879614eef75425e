/*
 * Draws the widget preview with a fixed look and passes what the tester types or taps to the
 * conversation in context. Replies don't return through here: the conversation writes them into
 * the preview through its controls.
 */
import { WidgetPreview, type WidgetPreviewProps } from "@/widget/preview/WidgetPreview";
import { useChatWidgetContext } from "./AiAgentChatWidgetProvider";

type AiAgentChatWidgetProps = Pick<WidgetPreviewProps, "size" | "frameVariant" | "fallback" | "textInputMaxLength">;

/** The customer's chat widget, in which the AI agent itself replies. */
export function AiAgentChatWidget(props: AiAgentChatWidgetProps) {
  const conversation = useChatWidgetContext();
  // The context is null outside a provider.
  if (!conversation) throw new Error("AiAgentChatWidget must be used within AiAgentChatWidgetProvider");
  return (
    <WidgetPreview
      {...props}
      primaryColor="#0066FF"
      agentJobTitle="AI Assistant"
      hideMeatballsMenu
      hideMinimizeButton
      hideEmojiPicker
      hideTrademark
      onCustomerMessage={conversation.sendMessage}
      onRichMessagePostback={conversation.sendRichMessagePostback}
    />
  );
}
