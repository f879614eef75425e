/*
 * Draws the frame that linked chats share: title, assignee, time, copy button, the content given
 * as children and a transcript that unfolds below. The target is turned into a path once, and both
 * the title's link and the copy button depend on it. The transcript depends on the events alone,
 * so a card that leads nowhere can still unfold. Clicks on the link and copies of it are tracked
 * under the same event with different actions.
 */
import { type ReactNode, Suspense, useState } from "react";
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { FeedCard } from "@/conversation/feed-card/FeedCard";
import { FeedCardContent } from "@/conversation/feed-card/FeedCardContent";
import { getLastVisibleAgent } from "@/conversation/text/chat-agent";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { FiletypeTxt } from "@/icons/lib/FiletypeTxt";
import { AssignedTeamLabel } from "@/people/pickers/AssignedTeamLabel";
import { AssignedTeammateLabel } from "@/people/pickers/AssignedTeammateLabel";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { isAiAgentBot } from "@/services/agent-chat/chats/ai-agent-bots";
import type { ChatRecord } from "@/services/agent-chat/chats/chat-records";
import type { ThreadRecord, ThreadRef } from "@/services/agent-chat/threads/threads";
import { track } from "@/services/analytics/analytics.instance";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { useGroupName } from "@/services/configuration/groups/use-group-name";
import { useHasMultipleTeams } from "@/services/configuration/groups/use-has-multiple-teams";
import type { TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import { EventTime, ExactTimeTooltip } from "../EventTime";
import { TicketSystemLine } from "../events/TicketSystemLine";
import { ChatTranscript } from "./ChatTranscript";
import styles from "./LinkedChat.module.css";
import { CHAT_AVATAR } from "./LinkedChatSkeleton";

/**
 * The event gives the date and tells whether the message was private, the chat gives the users and
 * the group, and the thread gives the assignee.
 */
export interface LinkedChatSource {
  event: TicketMessageEvent;
  chat: ChatRecord;
  thread: ThreadRecord;
}

/**
 * The flag must describe the thread that the target names, which can be another one than the
 * card's own.
 */
export interface LinkTarget extends ThreadRef {
  isActive: boolean;
}

interface LinkedChatCardProps extends LinkedChatSource {
  children: ReactNode;
  /** Where the card leads. Without it, the card is disabled. */
  target?: LinkTarget;
  /**
   * Reaches FeedCard with the remaining frame props, as does fitContent.
   */
  tooltipContent?: ReactNode;
  fitContent: boolean;
  /**
   * If empty, the card has neither a toggle nor a transcript.
   */
  transcriptEvents: ChatEvent[];
}

/**
 * An active thread opens among the chats. An ended one opens in the archive, whose link needs only
 * the thread's ID.
 */
const getPath = ({ chatId, threadId, isActive }: LinkTarget) =>
  isActive ? getChatPath("all", chatId, threadId) : buildChatArchiveLink({ threadId });

const trackClick = (action: "view_details" | "copy_url") =>
  track().feedCardClicked({ action, location: "tickets", navigate_to: "chat" });

export function LinkedChatTimestamp({ timestamp }: { timestamp: string }) {
  return (
    <ExactTimeTooltip timestamp={timestamp}>
      <EventTime timestamp={timestamp} />
    </ExactTimeTooltip>
  );
}

function LinkedChatAssignment({ chat, thread }: Omit<LinkedChatSource, "event">) {
  // Without the bots, an AI agent can't be told from a teammate.
  allBotsQuery.useQuery();
  const { id, name } = getLastVisibleAgent(chat.users, thread.user_ids, "");
  // Only the first group counts, and a chat without access data yields no group ID.
  const teamName = useGroupName(chat.access?.group_ids[0]);
  const hasMultipleTeams = useHasMultipleTeams("chatting");
  // The agent may be missing from the chat's users, and then there is no picture.
  const avatar = chat.users.find((user) => user.id === id)?.avatar;
  // No ID means that nobody is assigned, which the label shows with its icon. An agent without a
  // name is called "AI Agent" if the ID belongs to such a bot, and "Agent" if not. This is why the
  // bots are loaded above.
  const agent = id === null ? null : { ID: id, avatar, name: name || (isAiAgentBot(id) ? "AI Agent" : "Agent") };
  return (
    <>
      <AssignedTeammateLabel agent={agent} showUnassignedIcon />
      {hasMultipleTeams && <AssignedTeamLabel teamName={teamName} />}
    </>
  );
}

/** The frame of ordinary and example chats: title, footer and the transcript that unfolds below. */
export function LinkedChatCard({
  event,
  chat,
  thread,
  target,
  transcriptEvents,
  children,
  ...frame
}: LinkedChatCardProps) {
  // Each card keeps its own state and starts folded. The transcript is mounted only while
  // unfolded, so a folded card doesn't pay for grouping and drawing the events.
  const [isExpanded, setIsExpanded] = useState(false);
  const path = target && getPath(target);
  const hasTranscript = transcriptEvents.length > 0;
  const toggleLabel = isExpanded ? "Hide transcript" : "Show transcript";
  // The title shows the target's thread ID when there is a target, so that the number matches the
  // link: an example chat replaced by another shows the ID of the replacement. The assignee has a
  // Suspense of its own, without which its loading would hide the whole card. The transcript
  // likewise sits in its own boundary below the card. The line about the email appears only for a
  // message that isn't private.
  return (
    <>
      <FeedCard
        {...frame}
        avatar={CHAT_AVATAR}
        disableHover
        contentClassName={styles.card}
        actions={
          path && (
            <CopyMessageButton
              text={toShareableLink(path)}
              ariaLabel="Copy chat link"
              tooltip="Copy chat link"
              onSuccess={() => trackClick("copy_url")}
            />
          )
        }
      >
        <FeedCardContent
          title={{
            text: `Chat linked ${target?.threadId ?? thread.id}`,
            link: path ? { path, onClick: () => trackClick("view_details") } : undefined,
          }}
          assignment={
            <Suspense>
              <LinkedChatAssignment chat={chat} thread={thread} />
            </Suspense>
          }
          timestamp={<LinkedChatTimestamp timestamp={event.date} />}
          footerAction={
            hasTranscript && (
              <Button
                kind="text"
                size="xs"
                icon={FiletypeTxt}
                aria-expanded={isExpanded}
                onClick={() => setIsExpanded(!isExpanded)}
              >
                {toggleLabel}
              </Button>
            )
          }
        >
          {children}
        </FeedCardContent>
      </FeedCard>
      {hasTranscript && isExpanded && (
        <section className={styles["chat-card__transcript-container"]} aria-label="Chat transcript">
          <ContentBoundary>
            <ChatTranscript chat={chat} threadId={thread.id} events={transcriptEvents} />
          </ContentBoundary>
        </section>
      )}
      {!event.message.isPrivate && (
        <TicketSystemLine event={event}>Chat transcript sent - to customer by email</TicketSystemLine>
      )}
    </>
  );
}
