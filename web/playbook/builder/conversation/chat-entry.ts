/*
 * Describes the items a conversation is made of and turns a question from the service into one.
 * The entries form a union told apart by owner and kind, so checking kind gives access to the
 * fields of that entry.
 */
import type {
  BuilderInputKind,
  BuilderOption,
  InteractionKind,
  InteractionRequest,
} from "@/services/skill-builder/skill-builder.types";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";

interface EntryBase {
  id: string;
  /** The request during which the entry arose. */
  requestId: string;
}

/**
 * A user's turn before it has its ids; UserEntry adds them. An answer keeps its words under
 * "answer" and not "text", so code that reads text must handle it separately.
 */
export type UserTurn = { owner: "user" } & (
  | { kind: "user_text"; text: string }
  | { kind: "clarification_answer"; answer: string }
);

export type UserEntry = EntryBase & UserTurn;

export interface AssistantTextEntry extends EntryBase {
  owner: "assistant";
  kind: "assistant_text";
  messageId: string;
  text: string;
  status: "completed" | "interrupted";
}

/** A question of the builder. */
export interface InteractionEntry extends EntryBase {
  owner: "assistant";
  kind: "interaction";
  /**
   * The id with which the question is answered or dismissed. toInteractionEntry uses it as the
   * entry's id too, so a question that is asked again has the same id.
   */
  interactionId: string;
  interactionKind: InteractionKind;
  text?: string;
  options?: BuilderOption[];
  inputKind?: BuilderInputKind;
  purpose?: string;
  provider?: WorkflowApp;
  referenceId?: string;
  requestConfig?: Record<string, unknown>;
  environment?: Record<string, unknown>;
}

/** The builder can't do what it was asked for. */
export interface UnsupportedEntry extends EntryBase {
  owner: "assistant";
  kind: "unsupported";
  title: string;
  hint: string;
}

export interface WorkflowFinishedEntry extends EntryBase {
  owner: "assistant";
  kind: "workflow_finished";
  isValid: boolean;
  summary?: string;
}

/** An item of the conversation with the skill builder. */
export type SkillBuilderChatEntry =
  UserEntry | AssistantTextEntry | InteractionEntry | UnsupportedEntry | WorkflowFinishedEntry;

/**
 * Copies what applies to the kind of question and leaves out absent fields instead of setting them
 * to undefined. An empty text is kept, since it is compared with undefined. A "pick_option"
 * without a target gets the inputKind "single"; its purpose is copied, while that of another kind
 * is dropped. The reference, configuration and environment are taken over for "configure_task"
 * alone.
 */
export function toInteractionEntry(requestId: string, request: InteractionRequest): InteractionEntry {
  const { interaction_id, kind, text, options, target, purpose, provider, environment } = request;
  return {
    id: interaction_id,
    requestId,
    owner: "assistant",
    kind: "interaction",
    interactionId: interaction_id,
    interactionKind: kind,
    ...(text !== undefined && { text }),
    ...(options && { options }),
    ...(provider && { provider }),
    ...(kind === "pick_option" && { inputKind: target?.input_kind ?? "single", ...(purpose && { purpose }) }),
    ...(kind === "configure_task" && {
      referenceId: request.reference_id,
      requestConfig: request.request_config,
      ...(environment && { environment }),
    }),
  };
}
