import { isEqual } from "es-toolkit";
import { memo } from "react";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { Avatar } from "@/design-system/avatar/Avatar";
import type { EventGroup, FeedItem } from "../event-groups";
import type { EventRendererProps } from "../event-renderer";
import { FileEventRenderer } from "../files/FileEventRenderer";
import { FormAnswers } from "../forms/FormAnswers";
import { RichMessage } from "../rich-message/RichMessage";
import { CustomSkillLine } from "../system-lines/CustomSkillLine";
import { SystemMessageLine } from "../system-lines/SystemMessageLine";
import { MessageBubbleEvent } from "./MessageBubbleEvent";
import { PendingEventBubble } from "./PendingEventBubble";
import type { Author } from "./use-authors";

interface FeedMessageGroupProps {
  group: EventGroup;
  /** Absent for system messages. */
  author?: Author;
  isLastGroup: boolean;
  /** Whether the customer has seen the group; left out for what isn't the agent's own. */
  isSeen?: boolean;
}

/** Consecutive messages by one author, with their name and avatar. */
export const FeedMessageGroup = memo(function FeedMessageGroup(props: FeedMessageGroupProps) {
  const { group, author, isLastGroup, isSeen } = props;
  const lastItem = group.items.at(-1);
  const renderItem = (item: FeedItem) => {
    if (item.type === "system_message") return <SystemMessageLine key={item.id} event={item} />;
    if (item.type === "system") return <CustomSkillLine key={item.id} event={item} />;
    if (item.type === "pending") return <PendingEventBubble key={item.id} event={item.entry} />;
    if (!author) return null;
    return (
      <EventRenderer
        key={item.id}
        event={item}
        author={author}
        isLastEvent={item === lastItem}
        isLastGroup={isLastGroup}
        isSeen={isSeen}
      />
    );
  };
  if (!author) return group.items.map(renderItem);
  return (
    <MessageBubbleGroup
      align={author.kind === "customer" ? "left" : "right"}
      name={author.isCurrentAgent ? "You" : author.name}
      avatarNode={author.isInChat && <AuthorAvatar author={author} />}
    >
      {group.items.map(renderItem)}
    </MessageBubbleGroup>
  );
}, isEqual);

/** Memoized, since its group may re-render every second. */
const EventRenderer = memo(function EventRenderer({ event, ...details }: EventRendererProps) {
  switch (event.type) {
    case "message":
      return <MessageBubbleEvent event={event} {...details} />;
    case "file":
      return <FileEventRenderer event={event} {...details} />;
    case "rich_message":
      return <RichMessage event={event} {...details} />;
    default:
      return <FormAnswers event={event} {...details} />;
  }
});

export function AuthorAvatar({ author: { name, avatar } }: { author: Pick<Author, "name" | "avatar"> }) {
  return <Avatar size="sm" type={avatar ? "image" : "text"} src={avatar} text={name} aria-hidden />;
}
