/*
 * Shows who is typing in the open thread, as one provisional bubble group per author. The typing
 * indicator and the two typing previews from the store are merged by author id, then each id is
 * resolved to an author for its name, side and avatar.
 */
import { MessageBubble } from "@/conversation/MessageBubble";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { TypingIndicator } from "@/conversation/TypingIndicator";
import type { ChatUser } from "@/services/agent-chat/chat.types";
import { SneakPeekType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { AuthorAvatar } from "../authors/AuthorGroup";
import { useThreadContext } from "../thread-context";
import styles from "./TypingGroups.module.css";
import { useAuthors } from "./use-authors";

interface TypingGroupsProps {
  users: readonly ChatUser[];
  /** The last message's author, whose typing preview continues their group. */
  lastAuthorId?: string;
}

/** Typing indicators and previews for the open thread. */
export function TypingGroups({ users, lastAuthorId }: TypingGroupsProps) {
  const { chatId, threadId } = useThreadContext();
  const getAuthor = useAuthors(users);
  const indicator = useInboxChatsStore((state) => state.getIncomingTypingIndicator(chatId, threadId));
  const peeks = useInboxChatsStore((state) => state.getAllSneakPeeks(chatId, threadId));

  // Keyed by author, so nobody gets two bubbles. If a customer is typing and their preview is
  // "Hel", the empty text set first is replaced by "Hel" in the same place.
  const texts = new Map<string, string>();
  if (indicator?.is_typing) texts.set(indicator.author_id, "");
  for (const peek of [peeks[SneakPeekType.Customer], peeks[SneakPeekType.Agent]]) {
    // A blank preview is skipped, so it can't add a bubble by itself; an author who is marked as
    // typing keeps the bare indicator.
    if (peek?.text.trim()) texts.set(peek.author_id, peek.text);
  }
  return [...texts].map(([authorId, text]) => {
    const author = getAuthor(authorId);
    // Agents don't see their own typing.
    if (author.isCurrentAgent) return null;
    // Under the same author's last message the name is dropped and an empty element takes the
    // avatar's place.
    const goesOn = authorId === lastAuthorId;
    return (
      <MessageBubbleGroup
        key={authorId}
        isProvisional
        align={author.kind === "customer" ? "left" : "right"}
        className={goesOn ? styles.continuation : undefined}
        name={goesOn ? undefined : author.name}
        avatarNode={goesOn ? <span className={styles["avatar-place"]} /> : <AuthorAvatar author={author} />}
      >
        <MessageBubble kind={author.kind === "customer" ? "user" : author.kind} disableHover>
          <div className={styles["sneak-peek"]}>
            <TypingIndicator className={styles["sneak-peek__typing-indicator"]} />
            {text && <span className={styles["sneak-peek__text"]}>{text}</span>}
          </div>
        </MessageBubble>
      </MessageBubbleGroup>
    );
  });
}
