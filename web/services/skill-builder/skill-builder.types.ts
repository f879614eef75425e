import type { Workflow, WorkflowApp } from "../workflows/workflows-api.types";

/** Whom a skill is for: one AI agent, which decides when to use it, or the workspace, with a trigger of its own. */
export const SkillModeKind = { AiAgent: "ai_agent", Workspace: "workspace" } as const;
export type SkillModeKind = (typeof SkillModeKind)[keyof typeof SkillModeKind];

export type SkillMode =
  { kind: typeof SkillModeKind.AiAgent; agentId: string } | { kind: typeof SkillModeKind.Workspace };

export const SkillBuilderActionKind = {
  BuilderStart: "builder_start",
  MessageSend: "message_send",
  InteractionResolve: "interaction_resolve",
  InteractionDismiss: "interaction_dismiss",
} as const;

export type SkillBuilderAction =
  | {
      kind: typeof SkillBuilderActionKind.BuilderStart;
      payload: { text: string; mode: SkillModeKind; ai_agent_id?: string };
    }
  | { kind: typeof SkillBuilderActionKind.MessageSend; payload: { text: string } }
  | {
      kind: typeof SkillBuilderActionKind.InteractionResolve;
      payload: { interaction_id: string; value?: unknown };
    }
  | { kind: typeof SkillBuilderActionKind.InteractionDismiss; payload: { interaction_id: string } };

export interface SkillBuilderRequest {
  /** A new UUID for every request, a retry included. Every event of the response has it. */
  request_id: string;
  session_id?: string;
  action: SkillBuilderAction;
}

export interface BuilderOption {
  id: string;
  label: string;
  /** What the answer sends. */
  value?: unknown;
}

export type BuilderInputKind = "single" | "array";

export const InteractionKind = {
  PickOption: "pick_option",
  PickConnection: "pick_connection",
  ConfigureTask: "configure_task",
} as const;
export type InteractionKind = (typeof InteractionKind)[keyof typeof InteractionKind];

/** The `purpose` of a question that the user may also answer in their own words. */
export const CLARIFICATION = "clarification";

/** A question of the builder. Which fields it has depends on its kind. */
export interface InteractionRequest {
  interaction_id: string;
  kind: InteractionKind;
  text?: string;
  options?: BuilderOption[];
  target?: { input_kind?: BuilderInputKind };
  purpose?: string;
  provider?: WorkflowApp;
  reference_id?: string;
  request_config?: Record<string, unknown>;
  environment?: Record<string, unknown>;
}

/** The workflow as planned so far. */
export type WorkflowPlan = Pick<Workflow, "name" | "trigger" | "definition">;

interface EventData {
  "session.created": { session_id: string };
  /** The next piece of a message. */
  "assistant.delta": { message_id: string; text: string };
  /** The whole message. */
  "assistant.completed": { message_id: string; text: string };
  "interaction.requested": InteractionRequest;
  "workflow.updated": { workflow_plan: WorkflowPlan };
  "workflow.finished": { validation: { isValid: boolean }; summary?: string };
  "request.unsupported": { title: string; hint: string };
  error: { code: string; message: string };
}

export type SkillBuilderEvent = {
  [Name in keyof EventData]: { event: Name; data: EventData[Name] & { request_id: string } };
}[keyof EventData];
