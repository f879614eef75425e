/*
 * Puts a message's bubble beside its author's name and avatar, and defines the props that the
 * thread's messages share. The author's type and whether they are the ticket's requester decide
 * the side, the picture and whether a profile card opens. The avatar is chosen separately from the
 * name, from the same event and context.
 */
import type { ReactNode } from "react";
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { TicketsCustomerProfileCard } from "@/customer-details/hover-card/TicketsCustomerProfileCard";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Automation } from "@/icons/lib/Automation";
import { toCustomerAvatar } from "@/people/customer-avatar";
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
  // Rules and the system get an icon and return first, so what follows deals with people only.
  if (author.type === "rule" || author.type === "system") return <FeedCardAvatar icon={Automation} />;
  const name = getAuthorName(author, context);
  if (author.type === "agent") {
    // An agent who isn't in the context's list has no picture here, and the avatar is made from
    // the name alone.
    const avatar = context.agents.find(({ ID }) => ID === author.ID)?.avatar;
    return <Avatar size="sm" {...toAvatar({ name, avatar })} />;
  }
  // Another client, such as someone who joined the conversation, is known by e-mail address alone,
  // which is the author's ID. The chat's picture belongs to the requester and mustn't appear here.
  if (!isRequester(author, context)) return <Avatar size="sm" {...toCustomerAvatar({ email: author.ID }, name)} />;
  // Holds the avatar's place until the chat has loaded, so that a fallback doesn't flash before
  // the picture.
  if (isAwaitingChatAvatar) return <div className={styles["avatar-placeholder"]} />;
  const { email } = context.ticket.requester;
  return <Avatar size="sm" {...toCustomerAvatar({ email, avatar: customerAvatarUrl }, name)} />;
}

/**
 * A bubble with its author's name and avatar: the customer's on the left, the team's on the right. The requester's open
 * their card.
 */
export function MessageAuthorGroup({ children, ...message }: MessageProps & { children: ReactNode }) {
  const { event, context } = message;
  const { author } = event;
  // Only the label becomes "You"; the avatar still uses the agent's real name.
  const name = author.ID === context.me?.ID ? "You" : getAuthorName(author, context);
  const avatar = <AuthorAvatar {...message} />;
  if (isRequester(author, context)) {
    const { ticket } = context;
    return (
      <MessageBubbleGroup
        name={name}
        renderName={(text) => (
          <TicketsCustomerProfileCard ticket={ticket} isTriggerInline>
            {text}
          </TicketsCustomerProfileCard>
        )}
        avatarNode={<TicketsCustomerProfileCard ticket={ticket}>{avatar}</TicketsCustomerProfileCard>}
      >
        {children}
      </MessageBubbleGroup>
    );
  }
  return (
    <MessageBubbleGroup align={author.type === "client" ? "left" : "right"} name={name} avatarNode={avatar}>
      {children}
    </MessageBubbleGroup>
  );
}
