import { isEqual, upperFirst } from "es-toolkit";
import { z } from "zod";
import { renderPromptTokens, splitPrompt } from "@/services/skill-builder/prompt-tokens";
import {
  CLARIFICATION,
  type InteractionKind,
  type InteractionRequest,
  SkillBuilderActionKind as Kind,
  type SkillBuilderAction,
  type SkillBuilderEvent,
  SkillModeKind,
  type WorkflowPlan,
} from "@/services/skill-builder/skill-builder.types";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { WorkflowTriggerType } from "@/services/workflows/workflows-api.types";
import { type Fields, isFields } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { CATALOGUE } from "../workflows/catalogue";
import { findTrigger, isChatTrigger, splitCondition } from "../workflows/condition";
import { describeSchedule } from "../workflows/run-scheduled-skills";
import { httpTaskAnswer } from "./http-task";
import type { BuilderSession } from "./skill-builder.state";
import { askFor, type PlannedStep, planStep, planSteps, sortSteps } from "./skill-steps";

/*
 * The builder's side of the conversation. It asks for what each step needs, and is done when nothing is open: "Tag
 * tickets about refunds and tell the team in Slack" asks for the tags and for a Slack account. A text that adds nothing
 * to the skill may take something back, so it leads to the question what to change.
 */

/** An event before it has the id of its request. */
export type Say = {
  [Event in SkillBuilderEvent as Event["event"]]: [Event["event"], Omit<Event["data"], "request_id">];
}[SkillBuilderEvent["event"]];

const IMPOSSIBLE = /\b(phone|fax|print|drive|cook)\b/i;
const MAX_NAME_LENGTH = 60;

const say = (text: string): Say => ["assistant.completed", { message_id: crypto.randomUUID(), text }];

/** Before the workspace has any tags, there is no point in asking for some. */
const lacksOptions = (question: PlannedStep["question"]): boolean =>
  question?.kind === "pick_option" && question.options?.length === 0;

const findOpenStep = ({ steps }: BuilderSession) =>
  steps.find(({ question, isSkipped }) => question && !isSkipped && !lacksOptions(question));

export const isComplete = ({ steps }: BuilderSession): boolean =>
  steps.length > 0 && !steps.some(({ question }) => question);

function toName(text: string): string {
  const [sentence = text] = text.split(/[.,;!?\n]/);
  const cut = sentence.slice(0, MAX_NAME_LENGTH);
  return upperFirst((cut.length < sentence.length ? cut.replace(/\s+\S*$/, "") : cut).trim());
}

function toTrigger({ mode, triggerKey }: BuilderSession): WorkflowPlan["trigger"] {
  if (mode.kind === SkillModeKind.AiAgent) return { type: WorkflowTriggerType.AiAgent, ai_agent_id: mode.agentId };
  if (!triggerKey) return TICKET_SKILL_TRIGGER;
  const isSchedule = triggerKey === WorkflowTriggerKey.Schedule;
  return { type: isSchedule ? WorkflowTriggerType.Recurring : WorkflowTriggerType.Webhook, item_key: triggerKey };
}

export function toWorkflowPlan(session: BuilderSession): WorkflowPlan {
  const { name, steps } = session;
  return {
    name,
    trigger: toTrigger(session),
    definition: { tasks: toSkillTasks(...steps.map(({ task, params }): [string, Fields] => [task, params])) },
  };
}

const getStepName = (task: string) => `“${CATALOGUE[task]?.customization.displayName ?? task}”`;

/** Says where to add what a step chooses from, if the workspace has none of it yet. */
function describeLack(workspace: Workspace, session: BuilderSession): string {
  const step = session.steps.find(({ task }) => lacksOptions(askFor(workspace, toTrigger(session), task)));
  if (!step) return "";
  const place = step.task === FernholtActionKey.SetCustomField ? "Ticket fields" : "Tags";
  return `${getStepName(step.task)} has nothing to choose from yet. Add some in Settings, ${place}, and tell me.`;
}

/** Asks the next question, or finishes. A text right before a choice is shown in place of the question's own. */
function goOn(workspace: Workspace, session: BuilderSession, comment = ""): Say[] {
  const plan: Say = ["workflow.updated", { workflow_plan: toWorkflowPlan(session) }];
  const { question } = findOpenStep(session) ?? {};
  if (question) {
    const { param: _, ...request } = question;
    const isChoice = request.kind === "pick_option";
    return [
      plan,
      ...(comment ? [say(isChoice ? `${comment}\n\n${request.text}` : comment)] : []),
      ["interaction.requested", request],
    ];
  }
  const isValid = isComplete(session);
  const reply = [comment, describeLack(workspace, session)].filter(Boolean).join("\n\n");
  const count = session.steps.length === 1 ? "one step" : `${session.steps.length} steps`;
  return [
    plan,
    ...(reply ? [say(reply)] : []),
    ["workflow.finished", { validation: { isValid }, ...(isValid && { summary: `“${session.name}” has ${count}.` }) }],
  ];
}

const listExamples = ({ mode }: BuilderSession) =>
  mode.kind === SkillModeKind.AiAgent
    ? ["Tag the chat", "Reply to the customer", "Hand the chat over to a team"]
    : ["Tag the ticket", "Reply to the customer", "Assign the ticket to a team"];

const UNSUPPORTED: Say = [
  "request.unsupported",
  {
    title: "Skills can't do this",
    hint: "They work with chats, tickets and your connected apps. Try describing another step.",
  },
];

const askForFirstStep = (session: BuilderSession): Say => [
  "interaction.requested",
  {
    interaction_id: crypto.randomUUID(),
    kind: "pick_option",
    purpose: CLARIFICATION,
    text: "What should the skill do first?",
    options: listExamples(session).map((label) => ({ id: label, label, value: label })),
  },
];

const change = z.object({ change: z.enum(["choose", "remove", "none"]), task: z.string().optional() });

function askForChange(workspace: Workspace, session: BuilderSession): Say[] {
  const options = session.steps.flatMap(({ task }) => [
    ...(askFor(workspace, toTrigger(session), task)
      ? [{ label: `Change ${getStepName(task)}`, value: { change: "choose", task } }]
      : []),
    { label: `Remove ${getStepName(task)}`, value: { change: "remove", task } },
  ]);
  const request: InteractionRequest = {
    interaction_id: crypto.randomUUID(),
    kind: "pick_option",
    text: "What should I change?",
    options: [...options, { label: "Nothing", value: { change: "none" } }].map((option) => ({
      id: option.label,
      ...option,
    })),
  };
  return [
    ["workflow.updated", { workflow_plan: toWorkflowPlan(session) }],
    ["interaction.requested", request],
  ];
}

function changeStep(workspace: Workspace, session: BuilderSession, value: unknown): Say[] {
  const { data } = change.safeParse(value);
  const step = session.steps.find(({ task }) => task === data?.task);
  if (step && data?.change === "remove") session.steps = session.steps.filter((other) => other !== step);
  if (step && data?.change === "choose")
    Object.assign(step, { question: askFor(workspace, toTrigger(session), step.task), isSkipped: false });
  return session.steps.length > 0 ? goOn(workspace, session) : [askForFirstStep(session)];
}

/** Says when a skill runs, if that can't be read in its name. */
function describeStart({ mode, triggerKey, description }: BuilderSession): string {
  if (mode.kind === SkillModeKind.Workspace && !triggerKey)
    return "Teammates run it on a ticket. If it should start by itself, tell me when.";
  if (triggerKey === WorkflowTriggerKey.Schedule) return `It runs ${describeSchedule(description)}.`;
  return triggerKey === WorkflowTriggerKey.TicketCreated ? "It runs by itself on each new ticket that fits." : "";
}

function startSkill(workspace: Workspace, session: BuilderSession, text: string): Say[] {
  const description = [session.description, text].filter(Boolean).join("\n");
  session.description = renderPromptTokens(description, (key) => CATALOGUE[key]?.customization.displayName);
  session.name = toName(session.description);
  const trigger = splitPrompt(text).find((part) => typeof part !== "string" && part.kind === "trigger");
  if (typeof trigger === "object") session.triggerKey = trigger.itemKey;
  else if (session.mode.kind === SkillModeKind.Workspace) session.triggerKey ??= findTrigger(text);
  session.steps = planSteps(workspace, toTrigger(session), text);
  if (session.steps.length === 0) return [askForFirstStep(session)];
  return goOn(workspace, session, `Got it. I'll build **${session.name}**. ${describeStart(session)}`.trim());
}

/** Lets a skill that teammates run start by itself, once its author says when. */
function takeOccasion(session: BuilderSession, text: string): boolean {
  const triggerKey = findTrigger(text);
  const canStart = session.mode.kind === SkillModeKind.Workspace && !session.triggerKey;
  // In a chat, its steps would be others.
  if (!canStart || !triggerKey || isChatTrigger({ ...toTrigger(session), item_key: triggerKey })) return false;
  session.triggerKey = triggerKey;
  session.description = `${splitCondition(text).condition}, ${session.description}`;
  return true;
}

function readMessage(workspace: Workspace, session: BuilderSession, text: string): Say[] {
  if (IMPOSSIBLE.test(splitCondition(text).actions)) return [UNSUPPORTED];
  if (session.steps.length === 0) return startSkill(workspace, session, text);

  const open = findOpenStep(session) ?? session.steps.find(({ question }) => question);
  const answer = open && planStep(workspace, toTrigger(session), open.task, text);
  if (answer && !answer.question) {
    session.steps = session.steps.map((step) => (step === open ? answer : step));
    return goOn(workspace, session);
  }
  const isStart = takeOccasion(session, text);
  const planned = planSteps(workspace, toTrigger(session), text);
  const added = planned.filter(({ task }) => !session.steps.some((step) => step.task === task));
  session.steps = sortSteps([...session.steps, ...added]);
  // What is said about a step that the skill has may take it back.
  if (added.length < planned.length || !(isStart || added.length > 0)) return askForChange(workspace, session);
  return goOn(workspace, session, `I've updated the skill. ${isStart ? describeStart(session) : ""}`.trim());
}

function isAccepted({ question }: PlannedStep, value: unknown): boolean {
  if (!question || value === undefined) return false;
  const { kind, options = [], target, purpose } = question;
  if (kind === "configure_task") return httpTaskAnswer.safeParse(value).success;
  if (kind !== "pick_option") return isFields(value);
  if (purpose === CLARIFICATION) return typeof value === "string" && value.trim() !== "";
  const values = target?.input_kind === "array" ? value : [value];
  return (
    Array.isArray(values) &&
    values.length > 0 &&
    values.every((item) => options.some((option) => isEqual(option.value, item)))
  );
}

/** Returns what the workflow keeps of an answer, which everybody can read who sees the skill. */
function toParam(kind: InteractionKind, value: unknown): unknown {
  if (kind === "pick_connection" && isFields(value)) return value.credential_id;
  if (kind !== "configure_task") return value;
  // The rest of a request may hold the keys of another system.
  const { method, url } = httpTaskAnswer.parse(value).request;
  return { method, url };
}

function readAnswer(workspace: Workspace, session: BuilderSession, id: string, value: unknown): Say[] {
  const step = session.steps.find(({ question }) => question?.interaction_id === id);
  // These questions are about the skill itself. An answer that comes twice changes nothing.
  if (!step && session.steps.length === 0 && typeof value === "string") return readMessage(workspace, session, value);
  if (!step) return changeStep(workspace, session, value);
  const { question } = step;
  if (!question || !isAccepted(step, value))
    return [["error", { code: "invalid_answer", message: "That answer doesn't fit the question." }]];
  step.params[question.param] = toParam(question.kind, value);
  delete step.question;
  delete step.isSkipped;
  return goOn(workspace, session);
}

/** Returns what the builder says to one turn of the user. */
export function respond(workspace: Workspace, session: BuilderSession, { kind, payload }: SkillBuilderAction): Say[] {
  switch (kind) {
    case Kind.BuilderStart:
    case Kind.MessageSend:
      return readMessage(workspace, session, payload.text);
    case Kind.InteractionResolve:
      return readAnswer(workspace, session, payload.interaction_id, payload.value);
    case Kind.InteractionDismiss: {
      const step = session.steps.find(({ question }) => question?.interaction_id === payload.interaction_id);
      if (step) step.isSkipped = true;
      const name = step && CATALOGUE[step.task]?.customization.displayName;
      return goOn(
        workspace,
        session,
        `All right. You can set up${name ? ` “${name}”` : " this step"} later in the builder.`,
      );
    }
  }
}
