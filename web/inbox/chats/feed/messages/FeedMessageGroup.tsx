import { isEqual } from "es-toolkit";
import { memo } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { isEcommerceRichMessage } from "@/services/agent-chat/threads/chat-events";
import { AuthorGroup } from "../authors/AuthorGroup";
import type { EventGroup, FeedItem } from "../event-groups";
import type { EventRendererProps } from "../event-renderer";
import { FileEventRenderer } from "../files/FileEventRenderer";
import { FormAnswers } from "../forms/FormAnswers";
import { SystemEventRenderer } from "../system-lines/SystemEventRenderer";
import { SystemMessageLine } from "../system-lines/SystemMessageLine";
import styles from "./FeedMessageGroup.module.css";
import { MessageEventRenderer } from "./MessageEventRenderer";
import { PendingEventBubble } from "./PendingEventBubble";
import type { Author } from "./use-authors";

const RichMessage = lazyWithRetry(async () => (await import("../rich-message/RichMessage")).RichMessage);
const CustomFormEvent = lazyWithRetry(async () => (await import("../forms/CustomFormEvent")).CustomFormEvent);
const CustomFormAnswers = lazyWithRetry(async () => (await import("../forms/CustomFormEvent")).CustomFormAnswers);

interface FeedMessageGroupProps {
  group: EventGroup;
  /** Absent for system messages and cards. */
  author?: Author;
  isLastGroup: boolean;
  /** Whether the customer has seen the group; left out for what isn't the agent's own. */
  isSeen?: boolean;
}

/** Its place is taken by the sent message, which is announced. */
const isBeingSent = (item: FeedItem) => item.type === "pending" && item.entry.status === "pending";

/** Consecutive messages by one author, with their name and avatar; or one line or card. */
export const FeedMessageGroup = memo(function FeedMessageGroup(props: FeedMessageGroupProps) {
  const { group, author, isLastGroup, isSeen } = props;
  // Product cards carry no footer, so the message before them does.
  const lastItem = group.items.findLast((item) => item.type === "pending" || !isEcommerceRichMessage(item));
  const renderItem = (item: FeedItem) => {
    if (item.type === "system_message") return <SystemMessageLine event={item} displayButton={isLastGroup} />;
    if (item.type === "system") return <SystemEventRenderer event={item} />;
    if (item.type === "pending") return <PendingEventBubble event={item.entry} />;
    if (item.type === "form") {
      return (
        <ContentBoundary>
          <CustomFormEvent event={item} />
        </ContentBoundary>
      );
    }
    if (!author) return null;
    return (
      <EventRenderer
        event={item}
        author={author}
        isLastEvent={item === lastItem}
        isLastGroup={isLastGroup}
        isSeen={isSeen}
      />
    );
  };
  // Each event anchors the scroll position, since older ones may join the group above the one that is being read.
  const items = group.items.map((item) => (
    <div key={item.id} className={styles.event} aria-live={isBeingSent(item) ? "off" : undefined} data-feed-anchor>
      {renderItem(item)}
    </div>
  ));
  if (!author) return items;
  return (
    <AuthorGroup author={author} isProvisional={group.items.every(isBeingSent)}>
      {items}
    </AuthorGroup>
  );
}, isEqual);

/** Memoized, since its group may re-render every second. */
const EventRenderer = memo(function EventRenderer({ event, ...details }: EventRendererProps) {
  switch (event.type) {
    case "message":
      return <MessageEventRenderer event={event} {...details} />;
    case "file":
      return <FileEventRenderer event={event} {...details} />;
    case "rich_message":
      return (
        <ContentBoundary>
          <RichMessage event={event} {...details} />
        </ContentBoundary>
      );
    default: {
      const answers = <FormAnswers event={event} {...details} />;
      if (event.form_type !== "custom_form") return answers;
      return (
        <ContentBoundary fallback={answers}>
          <CustomFormAnswers event={event} {...details} />
        </ContentBoundary>
      );
    }
  }
});
