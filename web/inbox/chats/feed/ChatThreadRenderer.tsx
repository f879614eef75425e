/*
 * Renders the event groups of a thread in the order given, with a divider wherever the day
 * changes. For each group it looks up the author and works out whether the customer has seen it,
 * then leaves the rest to the message group.
 */
import { Fragment, type ReactNode } from "react";
import { type ChatUser, EventVisibility } from "@/services/agent-chat/chat.types";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import styles from "./ChatThreadRenderer.module.css";
import type { EventGroup } from "./event-groups";
import { FeedMessageGroup } from "./messages/FeedMessageGroup";
import { type Author, useAuthors } from "./messages/use-authors";
import { DayDivider } from "./system-lines/DayDivider";
import { useThreadContext } from "./thread-context";

interface ChatThreadRendererProps {
  groups: readonly EventGroup[];
  users: readonly ChatUser[];
  /** Rendered after the newest event, for typing indicators. */
  children?: ReactNode;
}

/**
 * The day in the agent's own time zone. A group without items counts as 1970.
 */
const getDay = (group: EventGroup) => new Date(group.items[0]?.created_at ?? 0).toDateString();

/** Whether the customer has seen the agent's own message group, if known. */
function getIsSeen({ items }: EventGroup, author: Author | undefined, seenUpTo: number): boolean | undefined {
  // The newest item decides for the whole group. Undefined means that the question doesn't apply:
  // the group is somebody else's, still being sent, or visible to agents only.
  const last = items.at(-1);
  if (!author?.isCurrentAgent || !last || last.type === "pending" || last.visibility === EventVisibility.Agents) {
    return undefined;
  }
  return Date.parse(last.created_at) <= seenUpTo;
}

/** One thread of a chat: its event groups, separated by day. */
export function ChatThreadRenderer({ groups, users, children }: ChatThreadRendererProps) {
  const { isLastThread } = useThreadContext();
  const getAuthor = useAuthors(users);
  // Without a customer or a valid time this becomes 0 instead of NaN, so the agent's sent messages
  // count as not seen.
  const seenUpTo = Date.parse(users.find(isCustomer)?.events_seen_up_to ?? "") || 0;
  return (
    <div className={styles.thread}>
      {groups.map((group, at) => {
        const previous = groups[at - 1];
        const author = group.authorId === undefined ? undefined : getAuthor(group.authorId);
        return (
          <Fragment key={group.id}>
            {(!previous || getDay(previous) !== getDay(group)) && (
              <DayDivider time={group.items[0]?.created_at ?? ""} />
            )}
            <FeedMessageGroup
              group={group}
              author={author}
              isLastGroup={isLastThread && at === groups.length - 1}
              isSeen={getIsSeen(group, author, seenUpTo)}
            />
          </Fragment>
        );
      })}
      {children}
    </div>
  );
}
