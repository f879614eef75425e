import { useEffect, useRef, useState } from "react";
import { aiAgentQuery } from "@/services/ai-agents/agents.get";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/ai-agent-avatar";
import { suggestedQuestionsQuery } from "@/services/ai-agents/suggested-questions.get";
import { track } from "@/services/analytics/analytics.instance";
import { AiAgentChatWidgetProvider } from "../test-chat/AiAgentChatWidgetProvider";
import { ChatPreview } from "../test-chat/ChatPreview";
import styles from "./LaunchGuide.module.css";
import type { KnowledgeStep, StepState } from "./use-launch-guide-steps";

const MAX_SUGGESTIONS = 3;

/** New knowledge brings new questions. */
function useFreshQuestions(agentId: string, state: StepState): string[] {
  const { data, refetch } = suggestedQuestionsQuery.useQuery(agentId);
  const previous = useRef(state);
  useEffect(() => {
    const last = previous.current;
    previous.current = state;
    if (last === state) return;
    if (state === "processing" || state === "regressed" || (state === "completed" && last !== "processing"))
      void refetch();
  }, [state, refetch]);
  return data?.questions.map(({ question }) => question) ?? [];
}

/** A chat with the agent beside its set-up, with questions to begin with. */
export function LaunchGuidePreview({ agentId, knowledge }: { agentId: string; knowledge: KnowledgeStep }) {
  const { name, avatar } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const questions = useFreshQuestions(agentId, knowledge.state);
  const [asked, setAsked] = useState<string[]>([]);
  return (
    <section aria-label="AI agent preview" className={styles.preview}>
      <AiAgentChatWidgetProvider
        agentId={agentId}
        agentName={name}
        agentAvatar={getAiAgentAvatarUrl(avatar)}
        appSection="ai-agents-settings"
        onMessageSend={(text) => {
          const origin = questions.includes(text) ? "question_suggestion" : "input";
          track().aiAgentLaunchGuidePreviewMessageSent({ origin });
          setAsked((texts) => [...texts, text]);
        }}
        onLatestAgentMessage={({ latestAgentEventId, latestAgentMessage }, { attachQuickRepliesToEvent }) => {
          const open = questions.filter((question) => !asked.includes(question)).slice(0, MAX_SUGGESTIONS);
          if (!latestAgentEventId || !latestAgentMessage?.text || open.length === 0) return;
          attachQuickRepliesToEvent({
            eventId: latestAgentEventId,
            title: latestAgentMessage.text,
            questions: open,
            timestamp: latestAgentMessage.timestamp,
          });
        }}
      >
        <ChatPreview />
      </AiAgentChatWidgetProvider>
    </section>
  );
}
