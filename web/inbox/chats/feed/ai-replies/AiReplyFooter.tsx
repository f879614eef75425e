/*
 * Adds the controls for reasoning and sources to the footer of a reply. Both controls use the same
 * request, built from the agent behind the bot, the thread and the reply. The caller renders the
 * footer around them, and an opened explanation follows below it.
 */
import type { ReactNode } from "react";
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { useAiAgentOfBot } from "@/services/ai-agents/agents/use-ai-agent-of-bot";
import { DecisionLogScope } from "@/services/ai-agents/decision-log/decision-log.types";
import { useThreadContext } from "../thread-context";
import styles from "./AiReplyFooter.module.css";
import { ReasoningExplanation, ReasoningToggle } from "./ReplyReasoning";
import { ReplySourcesButton } from "./ReplySourcesButton";
import { useReplyReasoning } from "./use-reply-reasoning";

interface AiReplyFooterProps {
  event: MessageEvent;
  hasSources: boolean;
  hasReasoning: boolean;
  /**
   * Receives the controls as a label, so the caller keeps charge of the footer's layout.
   */
  renderFooter: (label: ReactNode) => ReactNode;
  onActiveChange: (isActive: boolean) => void;
}

/** The footer of an AI agent's reply, with its sources and its reasoning. Both are fetched only on request. */
export function AiReplyFooter({ event, hasSources, hasReasoning, renderFooter, onActiveChange }: AiReplyFooterProps) {
  const { threadId } = useThreadContext();
  const agent = useAiAgentOfBot(event.author_id);
  // Undefined while no AI agent is found for the author; the reasoning toggle is then disabled.
  const request = agent && {
    agent_id: agent.id,
    thread_id: threadId,
    mode: DecisionLogScope.Message,
    response_id: event.custom_id,
  };
  const reasoning = useReplyReasoning(request);
  // Ties the toggle to its explanation through aria-controls. The event's id keeps it distinct for
  // each reply.
  const explanationId = `reasoning-${event.id}`;
  return (
    <>
      {renderFooter(
        <span className={styles.controls}>
          {hasReasoning && (
            <ReasoningToggle
              reasoning={reasoning}
              controls={explanationId}
              disabled={!request}
              onRetryActiveChange={onActiveChange}
            />
          )}
          {hasSources && (
            <ReplySourcesButton request={request} createdAt={event.created_at} onActiveChange={onActiveChange} />
          )}
        </span>,
      )}
      {reasoning.explanation && <ReasoningExplanation id={explanationId} explanation={reasoning.explanation} />}
    </>
  );
}
