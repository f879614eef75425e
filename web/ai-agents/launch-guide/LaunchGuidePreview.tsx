/*
 * Renders a test chat with the agent and attaches suggested questions to the agent's latest
 * message. The state of the knowledge step decides when suggestions are fetched again, and
 * questions for the agent's goal follow them in the list. The chat provider reports agent messages
 * and sent texts back to useQuickReplies, which pairs the latest message with the questions still
 * open. Sending a text clears that message, so nothing is offered until the agent replies.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { useSuggestedQuestions } from "@/services/ai-agents/agents/suggested-questions.get";
import { track } from "@/services/analytics/analytics.instance";
import { findGoalPreset } from "../create/goal-presets";
import { AiAgentChatWidgetProvider } from "../test-chat/AiAgentChatWidgetProvider";
import { ChatPreview } from "../test-chat/ChatPreview";
import type { ConversationCallbacks } from "../test-chat/use-test-conversation";
import styles from "./LaunchGuide.module.css";
import type { KnowledgeStep, StepState } from "./use-launch-guide-steps";

/**
 * Applied after asked questions are removed, so a later question moves up when an earlier one is
 * used.
 */
const MAX_SUGGESTIONS = 3;

/** What to ask the agent: first what its knowledge suggests, which changes with that, then what suits its goal. */
function useTestQuestions(agentId: string, state: StepState): string[] {
  const { custom_instructions_raw, custom_instructions } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { data, refetch } = useSuggestedQuestions(agentId);
  const previous = useRef(state);
  useEffect(() => {
    const last = previous.current;
    previous.current = state;
    // The effect also runs when refetch gets a new identity. Without this check such a run could
    // fetch again although the knowledge hasn't changed.
    if (last === state) return;
    if (state === "processing" || state === "regressed" || (state === "completed" && last !== "processing"))
      void refetch();
  }, [state, refetch]);
  const goal = findGoalPreset(custom_instructions_raw ?? custom_instructions ?? "");
  // Order matters, because the offer takes the first ones: two questions from knowledge and three
  // from the goal give an offer of both knowledge questions and one for the goal.
  return [...(data?.questions.map(({ question }) => question) ?? []), ...(goal?.questions ?? [])];
}

type AgentMessage = Parameters<NonNullable<ConversationCallbacks["onLatestAgentMessage"]>>;

/** Offers the questions below the agent's last message, also when they arrive after it. */
function useQuickReplies(questions: string[]) {
  const [agentMessage, setAgentMessage] = useState<AgentMessage>();
  const [asked, setAsked] = useState<string[]>([]);
  const open = questions.filter((question) => !asked.includes(question)).slice(0, MAX_SUGGESTIONS);
  // The array is new on each render, so the effect depends on its joined text, which changes only
  // when the questions do.
  const known = questions.join("\n");

  // Being an effect event, this reads the current open questions without making them a trigger. A
  // message without an id or text can't carry replies and is passed over.
  const offer = useEffectEvent(([{ latestAgentEventId, latestAgentMessage }, conversation]: AgentMessage) => {
    if (open.length === 0 || !latestAgentEventId || !latestAgentMessage?.text) return;
    const { text: title, timestamp } = latestAgentMessage;
    conversation.attachQuickRepliesToEvent({ eventId: latestAgentEventId, title, questions: open, timestamp });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a question that was asked changes nothing until the reply.
  useEffect(() => {
    if (agentMessage) offer(agentMessage);
  }, [agentMessage, known]);

  return {
    markAsked(question: string): void {
      setAsked((texts) => [...texts, question]);
      // Dropping the message keeps questions that arrive late from being attached to one the user
      // has already answered.
      setAgentMessage(undefined);
    },
    onLatestAgentMessage: (...message: AgentMessage) => setAgentMessage(message),
  };
}

/** A chat with the agent beside its set-up, with questions to begin with. */
export function LaunchGuidePreview({ agentId, knowledge }: { agentId: string; knowledge: KnowledgeStep }) {
  const { name, avatar } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const questions = useTestQuestions(agentId, knowledge.state);
  const { markAsked, onLatestAgentMessage } = useQuickReplies(questions);
  return (
    <section aria-label="AI agent preview" className={styles.preview}>
      <AiAgentChatWidgetProvider
        agentId={agentId}
        agentName={name}
        agentAvatar={getAiAgentAvatarUrl(avatar)}
        appSection="ai-agents-settings"
        onMessageSend={(text) => {
          // Judged by the text alone, before markAsked runs. Typed texts are marked as asked too,
          // which has no effect unless they equal a question.
          const origin = questions.includes(text) ? "question_suggestion" : "input";
          track().aiAgentLaunchGuidePreviewMessageSent({ origin });
          markAsked(text);
        }}
        onLatestAgentMessage={onLatestAgentMessage}
      >
        <ChatPreview />
      </AiAgentChatWidgetProvider>
    </section>
  );
}
