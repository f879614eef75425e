import type { ReactNode } from "react";
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Automation } from "@/icons/lib/Automation";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { type EventContext, getAuthorName, isRequester } from "../events/event-names";
import { toAvatar } from "../person-avatar";
import styles from "./TicketMessage.module.css";

export interface CustomerAvatar {
  customerAvatarUrl?: string;
  /** The customer's chat, which may bring an image, is still loading. */
  isAwaitingChatAvatar: boolean;
}

export interface MessageProps<Event extends TicketEvent = TicketEvent> extends CustomerAvatar {
  event: Event;
  context: EventContext;
}

function AuthorAvatar({ event, context, customerAvatarUrl, isAwaitingChatAvatar }: MessageProps) {
  const { author } = event;
  if (author.type === "rule" || author.type === "system") return <FeedCardAvatar icon={Automation} />;
  const isCustomer = isRequester(author, context);
  if (isCustomer && isAwaitingChatAvatar) return <div className={styles["avatar-placeholder"]} />;
  const avatar = isCustomer ? customerAvatarUrl : context.agents.find(({ ID }) => ID === author.ID)?.avatar;
  return <Avatar size="md" {...toAvatar({ name: getAuthorName(author, context), avatar })} />;
}

/** A bubble with its author's name and avatar: the customer's on the left, the team's on the right. */
export function MessageAuthorGroup({ children, ...message }: MessageProps & { children: ReactNode }) {
  const { author } = message.event;
  return (
    <MessageBubbleGroup
      align={author.type === "client" ? "left" : "right"}
      name={getAuthorName(author, message.context)}
      avatarNode={<AuthorAvatar {...message} />}
    >
      {children}
    </MessageBubbleGroup>
  );
}
