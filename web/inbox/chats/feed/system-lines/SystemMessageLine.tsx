import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { MessageBubble } from "@/conversation/MessageBubble";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { SystemMessage } from "@/conversation/SystemMessage";
import { Automation } from "@/icons/lib/Automation";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { type SystemMessageEvent, SystemMessageType as Type } from "@/services/agent-chat/chat.types";
import { getLineTimes } from "../event-renderer";
import { MessageGroupFooter } from "../footer/MessageGroupFooter";
import { MessageText } from "../messages/MessageText";
import { useThreadContext } from "../thread-context";
import { getSystemMessageText } from "./system-message-string";

const SCORE_TYPES: string[] = [Type.Rated, Type.RatedOnly];

/** The chat ended without the agent's doing, so it is still on their screen. */
const CLOSE_WINDOW_TYPES: string[] = [
  Type.ManuallyArchivedByCustomer,
  Type.ArchivedCustomerDisconnected,
  Type.ArchivedByInactivity,
  Type.CustomerLeft,
];

const SCORES: Partial<Record<string, { icon: typeof ThumbUp; kind: "positive" | "error" }>> = {
  good: { icon: ThumbUp, kind: "positive" },
  bad: { icon: ThumbDown, kind: "error" },
};

/** What happened to the chat, in one line. */
export function SystemMessageLine({ event, displayButton }: { event: SystemMessageEvent; displayButton: boolean }) {
  const { onCloseChat } = useThreadContext();
  const { text_vars: vars = {}, system_message_type: type } = event;
  if (type === Type.AutomationBotTextMessage && event.text && !vars.tags) {
    return (
      <MessageBubbleGroup align="right" name="Automation" avatarNode={<FeedCardAvatar icon={Automation} />}>
        <MessageBubble kind="bot" footer={<MessageGroupFooter event={event} />}>
          <MessageText text={event.text} />
        </MessageBubble>
      </MessageBubbleGroup>
    );
  }
  const text = getSystemMessageText(event.text, type, vars);
  if (!text.trim()) return null;
  const offersClose = displayButton && onCloseChat && CLOSE_WINDOW_TYPES.includes(type);
  return (
    <SystemMessage
      {...(SCORE_TYPES.includes(type) && SCORES[vars.score ?? ""])}
      {...getLineTimes(event)}
      comment={typeof vars.comment === "string" ? vars.comment : undefined}
      actions={offersClose ? [{ label: "Close this window", callback: onCloseChat }] : undefined}
    >
      {text}
    </SystemMessage>
  );
}
