/*
 * Renders a system message event either as a chat bubble, for an automation's text, or as a single
 * line. The line's wording comes from `getSystemMessageText`, and blank wording renders nothing. A
 * rating adds an icon and a kind, and some endings of the agent's own chat add a button that
 * archives it.
 */
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { MessageBubble } from "@/conversation/MessageBubble";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { SystemMessage, type SystemMessageProps } from "@/conversation/SystemMessage";
import { Automation } from "@/icons/lib/Automation";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import {
  ChatType,
  EventVisibility,
  type SystemMessageEvent,
  SystemMessageType as Type,
} from "@/services/agent-chat/chat.types";
import { useArchiveChat } from "../../actions/use-archive-chat";
import { getLineTimes } from "../event-renderer";
import { isInArchive } from "../feed-analytics";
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

/**
 * A score other than these two gives undefined, and spreading that adds no props to the line.
 */
const SCORES: Partial<Record<string, { icon: typeof ThumbUp; kind: "positive" | "error" }>> = {
  good: { icon: ThumbUp, kind: "positive" },
  bad: { icon: ThumbDown, kind: "error" },
};

/** What happened to the chat, in one line. */
export function SystemMessageLine({ event, displayButton }: { event: SystemMessageEvent; displayButton: boolean }) {
  const { isThreadActive, chatType } = useThreadContext();
  const { text_vars: vars = {}, system_message_type: type } = event;
  // With `tags` set, the same type reports tagging instead: it skips the bubble and gets its
  // wording from the "Tagged as" template below.
  if (type === Type.AutomationBotTextMessage && event.text && !vars.tags) {
    // The service shows a campaign's greeting only to agents, since the customer has read it already.
    const shown = { ...event, visibility: EventVisibility.All };
    return (
      <MessageBubbleGroup align="right" name="Automation" avatarNode={<FeedCardAvatar icon={Automation} />}>
        <MessageBubble kind="bot" footer={<MessageGroupFooter event={shown} />}>
          <MessageText text={event.text} />
        </MessageBubble>
      </MessageBubbleGroup>
    );
  }
  const text = getSystemMessageText(event.text, type, vars);
  if (!text.trim()) return null;
  // A comment that isn't a string is dropped, so `SystemMessage` never receives another kind of
  // value there.
  const line: SystemMessageProps = {
    ...(SCORE_TYPES.includes(type) && SCORES[vars.score ?? ""]),
    ...getLineTimes(event),
    comment: typeof vars.comment === "string" ? vars.comment : undefined,
    children: text,
  };
  // The button is limited to the viewer's own chat once its thread has ended; an active thread
  // shows the same message without it.
  const isOwnEndedChat = !isThreadActive && chatType === ChatType.My;
  return displayButton && isOwnEndedChat && CLOSE_WINDOW_TYPES.includes(type) && !isInArchive() ? (
    <ClosableLine {...line} />
  ) : (
    <SystemMessage {...line} />
  );
}

/**
 * Separate from `SystemMessageLine` so that the archive hook runs just for lines that have the
 * button. The button is disabled while archiving is in progress, which prevents a second click
 * from starting it again.
 */
function ClosableLine(line: SystemMessageProps) {
  const { archiveChat, isLoading } = useArchiveChat(useThreadContext().chatId);
  return (
    <SystemMessage {...line} actions={[{ label: "Close this window", callback: archiveChat, disabled: isLoading }]} />
  );
}
