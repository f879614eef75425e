import { useEffect, useState } from "react";
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { MessageBubble } from "@/conversation/MessageBubble";
import { SystemMessage } from "@/conversation/SystemMessage";
import { type ParsedSummary, parseSummaryContent, summaryHeaderLabels } from "@/conversation/summary/parse-summary";
import { SummaryList } from "@/conversation/summary/SummaryList";
import { generateThreadSummary, useThreadSummaryState } from "@/conversation/summary/use-thread-summary-action";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import type { IconComponent } from "@/icons/icon-component";
import { AiSummary } from "@/icons/lib/AiSummary";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import type { ConversationSummary, SystemEvent } from "@/services/agent-chat/chat.types";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import { track } from "@/services/analytics/analytics.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { AuthorGroup } from "../authors/AuthorGroup";
import { getCopilotAuthor } from "../authors/copilot-author";
import { FooterItems, INTERNAL_NOTE, MessageGroupFooter } from "../footer/MessageGroupFooter";
import styles from "./CopilotSummaryEvent.module.css";

const ENTRANCE_DURATION = 600;
const HIGHLIGHT_DURATION = 800;

interface CopilotSummaryEventProps extends ThreadRef {
  summary: ConversationSummary;
  /** Given when the summary is one of the thread's events rather than a summary above it. */
  event?: SystemEvent;
  icon?: IconComponent;
  header?: string;
  footerLabel?: string;
}

/** A thread's summary as the Copilot's internal note, or the line that says it failed. */
export function CopilotSummaryEvent({ summary, ...props }: CopilotSummaryEventProps) {
  const parsed = summary.status === "ok" ? parseSummaryContent(summary) : null;
  return (
    <div className={props.event ? undefined : styles.above}>
      {parsed ? (
        <CopilotSummaryMessage {...props} {...parsed} />
      ) : (
        <SummaryFailure chatId={props.chatId} threadId={props.threadId} />
      )}
    </div>
  );
}

function SummaryFailure(thread: ThreadRef) {
  const { hasMessageEvents, isLoading } = useThreadSummaryState(thread);
  if (!hasMessageEvents) return null;
  return (
    <SystemMessage
      kind="error"
      icon={AlertCircle}
      actions={[{ label: "Retry", disabled: isLoading, callback: () => generateThreadSummary(thread) }]}
    >
      Couldn't summarize chat
    </SystemMessage>
  );
}

/** Whether the summary has just arrived while its thread was on screen. */
function useSummaryEntrance(threadId: string): boolean {
  const isEntering = useInboxChatsStore((state) => state.getThreadSummaryGenerationState(threadId).completed);
  useEffect(() => {
    if (!isEntering) return;
    const end = () => useInboxChatsStore.getState().setThreadSummaryGenerationState(threadId, { completed: false });
    const timer = setTimeout(end, ENTRANCE_DURATION);
    return () => clearTimeout(timer);
  }, [isEntering, threadId]);
  return isEntering;
}

/** Whether the agent has just asked for the summary that is already there. */
function useSummaryHighlight(threadId: string): boolean {
  const [shouldAnimate, setShouldAnimate] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const unsubscribe = eventBus().on(AppEvent.THREAD_SUMMARY.ANIMATION_TRIGGER, (trigger) => {
      if (trigger.threadId !== threadId) return;
      clearTimeout(timer);
      setShouldAnimate(true);
      timer = setTimeout(() => {
        setShouldAnimate(false);
        eventBus().emit(AppEvent.THREAD_SUMMARY.ANIMATION_CLEAR);
      }, HIGHLIGHT_DURATION);
    });
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [threadId]);
  return shouldAnimate;
}

function CopilotSummaryMessage({
  threadId,
  event,
  icon = AiSummary,
  title,
  bullets,
  ...defaults
}: Omit<CopilotSummaryEventProps, "summary"> & ParsedSummary) {
  const isEntering = useSummaryEntrance(threadId) && !event;
  const shouldAnimate = useSummaryHighlight(threadId);
  const { header, footerLabel } = summaryHeaderLabels(title, {
    header: defaults.header ?? "Summary",
    footerLabel: defaults.footerLabel,
  });
  return (
    <div
      className={classNames(
        styles["thread-summary-animation"],
        isEntering && styles["thread-summary-animation--entering"],
      )}
    >
      <AuthorGroup author={getCopilotAuthor()}>
        <MessageBubble
          kind="internal"
          className={classNames(
            styles["thread-summary-message"],
            shouldAnimate && styles["thread-summary-message-animate"],
          )}
          actions={
            <CopyMessageButton
              text={bullets.map((bullet) => `• ${bullet}`).join("\n")}
              ariaLabel="Copy summary to clipboard"
              onSuccess={() => track().chatSummaryCopied()}
            />
          }
          footer={
            event && !footerLabel ? (
              <MessageGroupFooter event={event} />
            ) : (
              <FooterItems>
                {footerLabel}
                {INTERNAL_NOTE}
              </FooterItems>
            )
          }
        >
          <div className={styles.header}>
            <Icon source={icon} size="small" />
            <Text bold aria-label="Summary title">
              {header}
            </Text>
          </div>
          <SummaryList bullets={bullets} />
        </MessageBubble>
      </AuthorGroup>
    </div>
  );
}
