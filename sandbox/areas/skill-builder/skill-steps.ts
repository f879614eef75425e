import { escapeRegExp, uniqBy } from "es-toolkit";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { splitPrompt } from "@/services/skill-builder/prompt-tokens";
import {
  type BuilderOption,
  CLARIFICATION,
  type InteractionRequest,
  SkillModeKind,
} from "@/services/skill-builder/skill-builder.types";
import { ChatActionKey as ChatAction } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey as TicketAction } from "@/services/workflows/fernholt-action-key";
import { type Workflow, WorkflowApp, workflowAppNames } from "@/services/workflows/workflows-api.types";
import type { Fields } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { findTaskOf, HTTP_REQUEST } from "./external-tasks";
import { describeTrigger } from "./trigger-output";

/** A step of the skill. One with a question waits for the user. */
export interface PlannedStep {
  /** The task's key in the catalogue. A skill has each task once, so that a repeated message adds nothing. */
  task: string;
  params: Fields;
  question?: InteractionRequest & { param: string };
  /** The user didn't answer: the skill needs to be completed in the creator. */
  isSkipped?: boolean;
}

interface Rule {
  pattern: RegExp;
  plan: (
    workspace: Workspace,
    text: string,
  ) => Omit<PlannedStep, "question"> & {
    question?: Omit<InteractionRequest, "interaction_id"> & { param: string };
  };
}

const toOptions = (items: { id: string; label: string; value?: unknown }[]): BuilderOption[] =>
  items.map(({ id, label, value = id }) => ({ id, label, value }));

const MESSAGES = toOptions([
  { id: "thanks", label: "Thank them and say that we're on it", value: "Thank you for writing. We're on it!" },
  { id: "sorry", label: "Apologize for the trouble", value: "I'm sorry about the trouble. We'll put it right." },
]);

const askForMessage = {
  kind: "pick_option",
  purpose: CLARIFICATION,
  text: "What should the message say?",
  options: MESSAGES,
  param: "message",
} as const;

const TEAM = /\b(assign|hand|transfer|route|escalate|team)\b/i;
const TAG = /\b(tag|label)/i;
const MESSAGE = /\b(repl(y|ies)|answer|write|tell|apologi[sz]e|thank|message)\b/i;

/** Returns the tag that the text asks for by its name, as in "tag the ticket as refund". */
const findNamedTag = <Tag extends { name: string }>(tags: Tag[], text: string): Tag | undefined =>
  tags.find(({ name }) => new RegExp(`\\b(as|with) ["“]?${escapeRegExp(name)}\\b`, "i").test(text));

const TICKET_RULES: Rule[] = [
  {
    pattern: TAG,
    plan({ helpDesk: { records } }, text) {
      const tag = findNamedTag(records.tags, text);
      if (tag) return { task: TicketAction.AddTags, params: { tag_ids: [tag.ID] } };
      return {
        task: TicketAction.AddTags,
        params: {},
        question: {
          kind: "pick_option",
          target: { input_kind: "array" },
          text: "Which tags should it add?",
          options: toOptions(records.tags.map(({ ID, name }) => ({ id: ID, label: name }))),
          param: "tag_ids",
        },
      };
    },
  },
  {
    pattern: TEAM,
    plan: ({ helpDesk: { records } }) => ({
      task: TicketAction.SetAssignment,
      params: {},
      question: {
        kind: "pick_option",
        text: "Which team should take over?",
        options: toOptions(
          records.teams.map(({ ID, name }) => ({ id: ID, label: name, value: { team: { ID } } })).slice(0, 4),
        ),
        param: "assignment",
      },
    }),
  },
  { pattern: MESSAGE, plan: () => ({ task: TicketAction.SendMessage, params: {}, question: askForMessage }) },
  {
    pattern: /\b(urgent|priority)\b/i,
    plan: () => ({ task: TicketAction.SetTicketPriority, params: { priority: TicketPriority.Urgent } }),
  },
  { pattern: /\bsummar/i, plan: () => ({ task: TicketAction.SummarizeTicket, params: {} }) },
  {
    pattern: /\b(solve|close)\b/i,
    plan: () => ({ task: TicketAction.SetTicketStatus, params: { status: TicketStatus.Solved } }),
  },
];

const CHAT_RULES: Rule[] = [
  {
    pattern: TAG,
    plan({ tags }, text) {
      const tag = findNamedTag(tags, text);
      if (tag) return { task: ChatAction.AddTag, params: { tag: tag.name } };
      return {
        task: ChatAction.AddTag,
        params: {},
        question: {
          kind: "pick_option",
          text: "Which tag should it add?",
          options: toOptions(tags.map(({ name }) => ({ id: name, label: name }))),
          param: "tag",
        },
      };
    },
  },
  {
    pattern: TEAM,
    plan: ({ teams }) => ({
      task: ChatAction.TransferChat,
      params: {},
      question: {
        kind: "pick_option",
        text: "Which team should take over?",
        options: toOptions(teams.map(({ id, name }) => ({ id: String(id), label: name, value: id }))),
        param: "team_id",
      },
    }),
  },
  { pattern: MESSAGE, plan: () => ({ task: ChatAction.SendMessage, params: {}, question: askForMessage }) },
];

const APP_RULES: Rule[] = Object.entries(workflowAppNames).flatMap(([key, name]) => {
  const provider = WorkflowApp[key as keyof typeof WorkflowApp];
  const task = findTaskOf(provider);
  if (!task || task === HTTP_REQUEST) return [];
  return {
    pattern: new RegExp(`\\b${name}\\b`, "i"),
    plan: ({ credentials }) => ({
      task,
      params: {},
      question: {
        kind: "pick_connection",
        provider,
        text: `To use ${name}, the skill needs access to your account.`,
        options: toOptions(
          credentials
            .filter((credential) => credential.provider === provider)
            .map(({ id, name: label }) => ({ id, label, value: label })),
        ),
        param: "credential_id",
      },
    }),
  };
});

const createHttpRule = (kind: SkillModeKind): Rule => ({
  pattern: /\b(api|https?|endpoint|own system)\b/i,
  plan: (workspace) => ({
    task: HTTP_REQUEST,
    params: {},
    question: {
      kind: "configure_task",
      text: "Set up the request that the skill sends, and try it out.",
      reference_id: "http_request",
      request_config: { method: "GET", url: "", headers: {}, body: "" },
      environment: { sources: [describeTrigger(workspace, kind)] },
      param: "request",
    },
  }),
});

type Found = Omit<PlannedStep, "question"> & { position: number; question?: ReturnType<Rule["plan"]>["question"] };

const getRules = (kind: SkillModeKind): Rule[] => [
  ...(kind === SkillModeKind.AiAgent ? CHAT_RULES : TICKET_RULES),
  ...APP_RULES,
  createHttpRule(kind),
];

/** What a step needs from its author. */
export interface StepDetail extends Omit<InteractionRequest, "interaction_id"> {
  /** The `taskReferenceName` of the step. */
  step: string;
  param: string;
  isMissing: boolean;
}

const isMissing = (value: unknown): boolean =>
  value === undefined || value === "" || (Array.isArray(value) && value.length === 0);

export function getStepDetails(workspace: Workspace, { trigger, definition }: Workflow): StepDetail[] {
  const plans = getRules(trigger.ai_agent_id ? SkillModeKind.AiAgent : SkillModeKind.Workspace).map(({ plan }) =>
    plan(workspace, ""),
  );
  return definition.tasks.flatMap(({ name, taskReferenceName: step, inputParameters }) => {
    const question = plans.find(({ task }) => task === name)?.question;
    if (!question) return [];
    return { ...question, step, isMissing: isMissing(inputParameters?.params?.[question.param]) };
  });
}

/** Returns the steps that the text asks for, in its order: those that it names, and those that its words mean. */
export function planSteps(workspace: Workspace, kind: SkillModeKind, text: string): PlannedStep[] {
  const rules = getRules(kind);
  const known = rules.map((rule) => ({ rule, step: rule.plan(workspace, text) }));
  const named: Found[] = [];
  const words: string[] = [];
  for (const part of splitPrompt(text)) {
    const position = words.join("").length;
    if (typeof part === "string") words.push(part);
    else {
      // Its name means nothing more.
      words.push(" ");
      const { itemKey: task } = part;
      if (part.kind === "task")
        named.push({ position, ...(known.find(({ step }) => step.task === task)?.step ?? { task, params: {} }) });
    }
  }
  const meant = known.map(({ rule, step }): Found => ({ position: words.join("").search(rule.pattern), ...step }));
  return uniqBy([...named, ...meant], ({ task }) => task)
    .filter(({ position }) => position >= 0)
    .sort((a, b) => a.position - b.position)
    .map(({ position: _, question, ...step }) => ({
      ...step,
      ...(question && { question: { ...question, interaction_id: crypto.randomUUID() } }),
    }));
}
