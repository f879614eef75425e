import { union } from "es-toolkit";
import { create } from "zustand";
import { type SkillMode, SkillModeKind, type WorkflowPlan } from "@/services/skill-builder/skill-builder.types";
import type { AssistantTextEntry, SkillBuilderChatEntry, UserEntry, UserTurn } from "./chat-entry";

export type SkillBuilderError = { kind: "request_failed"; code: string; message: string } | { kind: "connection_lost" };

/** The dialogs that offer to go on in the workflow builder. */
export type BuilderModalId = "edit_step" | "open_question";

interface StreamingMessage {
  messageId: string;
  text: string;
}

interface SkillBuilderState {
  sessionId: string | null;
  /** The service has made the session. Until then every message starts it. */
  isSessionStarted: boolean;
  /** Null while no request runs. */
  activeRequestId: string | null;
  /** The assistant's message that is arriving. */
  streamingMessage: StreamingMessage | null;
  /** Oldest first. */
  chatHistory: SkillBuilderChatEntry[];
  mode: SkillMode;
  workflowPlan: WorkflowPlan | null;
  /** What the builder said of the workflow when it last finished one; null before. */
  isWorkflowValid: boolean | null;
  error: SkillBuilderError | null;
  skippedInteractions: readonly string[];
  /** The service has accepted the answer. */
  answeredInteractions: readonly string[];
  modal: BuilderModalId | null;
}

interface SkillBuilderStore extends SkillBuilderState {
  reset: () => void;
  setMode: (mode: SkillMode) => void;
  startRequest: (requestId: string, userTurn?: UserTurn & { id: string }) => void;
  /** A session that the page has only proposed isn't started. */
  setSessionId: (sessionId: string, isSessionStarted?: boolean) => void;
  markSessionStarted: () => void;
  appendStreamingDelta: (delta: StreamingMessage) => void;
  setStreamingMessage: (message: null) => void;
  commitAssistantMessage: (entry: AssistantTextEntry) => void;
  /** An entry that is already there moves to the end. */
  appendChatHistoryEntry: (entry: SkillBuilderChatEntry) => void;
  setWorkflowPlan: (plan: WorkflowPlan) => void;
  finishWorkflow: (validation: { isValid: boolean }) => void;
  finishRequest: () => void;
  setError: (error: SkillBuilderError) => void;
  markInteractionSkipped: (interactionId: string) => void;
  markInteractionAnswered: (interactionId: string) => void;
  openModal: (modal: BuilderModalId) => void;
  closeModal: () => void;
}

const INITIAL_STATE: SkillBuilderState = {
  sessionId: null,
  isSessionStarted: false,
  activeRequestId: null,
  streamingMessage: null,
  chatHistory: [],
  mode: { kind: SkillModeKind.Workspace },
  workflowPlan: null,
  isWorkflowValid: null,
  error: null,
  skippedInteractions: [],
  answeredInteractions: [],
  modal: null,
};

export function toInterruptedMessage(requestId: string, { messageId, text }: StreamingMessage): AssistantTextEntry {
  return {
    id: messageId,
    requestId,
    owner: "assistant",
    kind: "assistant_text",
    messageId,
    text,
    status: "interrupted",
  };
}

/** The conversation with the skill builder, for as long as its page is open. */
export const useSkillBuilderStore = create<SkillBuilderStore>((set, get) => ({
  ...INITIAL_STATE,
  reset: () => set(INITIAL_STATE),
  setMode: (mode) => set({ mode }),
  startRequest: (requestId, userTurn) =>
    set(({ chatHistory }) => ({
      activeRequestId: requestId,
      error: null,
      ...(userTurn && { chatHistory: [...chatHistory, { ...userTurn, requestId } satisfies UserEntry] }),
    })),
  setSessionId: (sessionId, isSessionStarted = true) => set({ sessionId, isSessionStarted }),
  markSessionStarted: () => set({ isSessionStarted: true }),
  appendStreamingDelta({ messageId, text }) {
    const { streamingMessage, activeRequestId, commitAssistantMessage } = get();
    const isSame = streamingMessage?.messageId === messageId;
    if (streamingMessage && !isSame)
      commitAssistantMessage(toInterruptedMessage(activeRequestId ?? "", streamingMessage));
    set({ streamingMessage: { messageId, text: isSame ? streamingMessage.text + text : text } });
  },
  setStreamingMessage: (streamingMessage) => set({ streamingMessage }),
  commitAssistantMessage: (entry) =>
    set(({ chatHistory, streamingMessage }) => ({
      chatHistory: chatHistory.some(({ id }) => id === entry.id)
        ? chatHistory.map((other) => (other.id === entry.id ? entry : other))
        : [...chatHistory, entry],
      streamingMessage: streamingMessage?.messageId === entry.messageId ? null : streamingMessage,
    })),
  appendChatHistoryEntry: (entry) =>
    set(({ chatHistory, skippedInteractions }) => ({
      chatHistory: [...chatHistory.filter(({ id }) => id !== entry.id), entry],
      skippedInteractions: skippedInteractions.filter((id) => id !== entry.id),
    })),
  setWorkflowPlan: (workflowPlan) => set({ workflowPlan }),
  finishWorkflow: ({ isValid }) => set({ isWorkflowValid: isValid }),
  finishRequest: () => set({ activeRequestId: null }),
  setError: (error) => set({ error }),
  markInteractionSkipped: (interactionId) =>
    set(({ skippedInteractions }) => ({ skippedInteractions: [...skippedInteractions, interactionId] })),
  markInteractionAnswered: (interactionId) =>
    set(({ answeredInteractions }) => ({ answeredInteractions: union(answeredInteractions, [interactionId]) })),
  openModal: (modal) => set({ modal }),
  closeModal: () => set({ modal: null }),
}));

/**
 * The builder has finished a valid workflow and asked nothing since. After a failure its workflow may differ from the
 * one on screen.
 */
export const canActivateSkill = ({
  activeRequestId,
  chatHistory,
  error,
  isWorkflowValid,
}: SkillBuilderState): boolean =>
  activeRequestId === null &&
  error === null &&
  isWorkflowValid === true &&
  chatHistory.findLast(({ kind }) => kind === "interaction" || kind === "workflow_finished")?.kind ===
    "workflow_finished";

/** There is something to save as a draft. */
export const hasSkillDraft = ({ workflowPlan }: SkillBuilderState): boolean => workflowPlan !== null;
