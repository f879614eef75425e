import { useState } from "react";
import { type PlaygroundAnswer, useAutomationsStore } from "@/stores/automations";

/** Keeps the playground's test chat apart from the agent's other previews. */
export const PLAYGROUND_CONTEXT = "playground";

/** The entry of a question that still waits for its answer. */
export const PENDING_ANSWER = "pending";

export interface PendingPlaygroundAnswer {
  question: string;
  /** In milliseconds. */
  sentAt: number;
  chatId: string | undefined;
  /** The agent has begun to answer. */
  isReplying: boolean;
}

const NO_ANSWERS: readonly PlaygroundAnswer[] = [];
const getChats = () => useAutomationsStore.getState().aiAgents;

/** The agent's answers in the playground, the newest first, and which of them is expanded. */
export function usePlaygroundAnswers({ agentId }: { agentId: string }) {
  const key = `${agentId}:${PLAYGROUND_CONTEXT}`;
  const answers = useAutomationsStore(({ aiAgents }) => aiAgents.playgroundAnswers[key]) ?? NO_ANSWERS;
  const chatId = useAutomationsStore(({ aiAgents }) => aiAgents.chatIds[key]);
  const [sent, setSent] = useState<PendingPlaygroundAnswer | null>(null);
  const [expandedAnswerId, setExpandedAnswerId] = useState(answers[0]?.responseId ?? null);
  return {
    answers,
    // A reset of the chat leaves its question behind.
    pendingAnswer: sent?.chatId === chatId ? sent : null,
    expandedAnswerId,
    setExpandedAnswerId,
    handleMessageSend(question: string): void {
      setSent({ question, sentAt: Date.now(), chatId: getChats().chatIds[key], isReplying: false });
      setExpandedAnswerId(PENDING_ANSWER);
    },
    handleAgentResponseStart: () => setSent((question) => question && { ...question, isReplying: true }),
    handleAgentResponse(response: { chatId: string; responseId: string; text: string }): void {
      const { chatId: threadId, responseId, text: message } = response;
      getChats().savePlaygroundAnswer(key, { responseId, threadId, message, receivedAt: Date.now() });
      setSent(null);
      setExpandedAnswerId(responseId);
    },
  };
}
