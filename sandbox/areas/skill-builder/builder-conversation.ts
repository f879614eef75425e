import { isEqual, upperFirst } from "es-toolkit";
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
import { ChatActionKey, WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { WorkflowTriggerType } from "@/services/workflows/workflows-api.types";
import { type Fields, isFields } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { countSharedWords } from "../knowledge/match-words";
import { CATALOGUE } from "../workflows/catalogue";
import { findTrigger, isChatTrigger, NEXT_ACTION, splitCondition } from "../workflows/condition";
import { describeSchedule } from "../workflows/run-scheduled-skills";
import { httpTaskAnswer } from "./http-task";
import type { BuilderSession } from "./skill-builder.state";
import { isNamedIn, type PlannedStep, planStep, planSteps } from "./skill-steps";

/*
 * The builder's side of the conversation. It finds steps by their words, asks for what each one needs, and is done when
 * nothing is open: "Tag tickets about refunds and tell the team in Slack" asks for the tags and for a Slack account.
 */

/** An event before it has the id of its request. */
export type Say = {
  [Event in SkillBuilderEvent as Event["event"]]: [Event["event"], Omit<Event["data"], "request_id">];
}[SkillBuilderEvent["event"]];

const IMPOSSIBLE = /\b(phone|fax|print|drive|cook)\b/i;
const MAX_NAME_LENGTH = 60;

const say = (text: string): Say => ["assistant.completed", { message_id: crypto.randomUUID(), text }];

const findOpenStep = ({ steps }: BuilderSession) => steps.find(({ question, isSkipped }) => question && !isSkipped);

export const isComplete = ({ steps }: BuilderSession): boolean =>
  steps.length > 0 && !steps.some(({ question }) => question);

function toName(text: string): string {
  const [whole = text] = text.split(/[.,;!?\n]/);
  const [sentence = whole] = whole.length > MAX_NAME_LENGTH ? whole.split(NEXT_ACTION) : [whole];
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

/** A step whose choices the workspace doesn't have yet has to wait for them. */
function skipImpossible({ steps }: BuilderSession): string {
  const missing = steps.filter(
    ({ question, isSkipped }) =>
      !isSkipped && question?.kind === "pick_option" && question.purpose !== CLARIFICATION && !question.options?.length,
  );
  for (const step of missing) step.isSkipped = true;
  if (missing.length === 0) return "";
  const isAboutFields = missing.some(({ task }) => task === FernholtActionKey.SetCustomField);
  const advice = isAboutFields
    ? "There is no field to choose from yet. Add one in Settings, Ticket fields"
    : `There are no ${missing.some(({ task }) => task === ChatActionKey.AddTag) ? "chat" : "ticket"} tags yet. Add some in Settings, Tags`;
  return `${advice}, and tell me, or complete this step later in the builder.`;
}

/** Offers what the workspace has got since, such as its first tags. Returns whether a step had to wait for that. */
function resumeImpossible(workspace: Workspace, session: BuilderSession): boolean {
  const resumed = session.steps.filter(({ task, question, isSkipped }) => {
    if (!isSkipped || question?.kind !== "pick_option" || question.options?.length) return false;
    question.options = planStep(workspace, toTrigger(session), task, "")?.question?.options;
    return Boolean(question.options?.length);
  });
  for (const step of resumed) step.isSkipped = false;
  return resumed.length > 0;
}

/** Asks the next question, or finishes. A text right before a choice is shown in place of the question's own. */
function goOn(session: BuilderSession, comment = ""): Say[] {
  const reply = [comment, skipImpossible(session)].filter(Boolean).join("\n\n");
  const plan: Say = ["workflow.updated", { workflow_plan: toWorkflowPlan(session) }];
  const { question } = findOpenStep(session) ?? {};
  if (question) {
    const { param: _, ...request } = question;
    const isChoice = request.kind === "pick_option";
    return [
      plan,
      ...(reply ? [say(isChoice ? `${reply}\n\n${request.text}` : reply)] : []),
      ["interaction.requested", request],
    ];
  }
  const isValid = isComplete(session);
  const count = session.steps.length === 1 ? "one step" : `${session.steps.length} steps`;
  return [
    plan,
    ...(reply ? [say(reply)] : []),
    ["workflow.finished", { validation: { isValid }, ...(isValid && { summary: `“${session.name}” has ${count}.` }) }],
  ];
}

/** Adds the steps that are new, and what the text says about those that still lack something. */
function addSteps({ steps }: BuilderSession, planned: PlannedStep[]): boolean {
  const isNews = planned.map((step) => {
    const index = steps.findIndex(({ task }) => task === step.task);
    const known = steps[index];
    if (known && (!known.question || (step.question && !known.isSkipped))) return false;
    steps.splice(known ? index : steps.length, 1, step);
    return true;
  });
  return isNews.includes(true);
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

/** Says what the builder has understood of a new skill. */
function introduceSkill({ helpDesk }: Workspace, session: BuilderSession): string {
  const lacksTags = session.steps.some(({ params }) => params.by_topic) && helpDesk.records.tags.length === 0;
  const hint = lacksTags && "There are no ticket tags for it yet. Add some in Settings, Tags.";
  return [`Got it. I'll build **${session.name}**.`, describeStart(session), hint].filter(Boolean).join(" ");
}

function readMessage(workspace: Workspace, session: BuilderSession, text: string): Say[] {
  if (IMPOSSIBLE.test(splitCondition(text).actions)) return [UNSUPPORTED];
  const isResumed = resumeImpossible(workspace, session);
  const openStep = findOpenStep(session);
  const open = openStep?.question;
  const chosen = open && findNamedOptions(open, text);
  if (chosen !== undefined) return readAnswer(workspace, session, open?.interaction_id ?? "", chosen);

  const isNew = session.steps.length === 0;
  const trigger = splitPrompt(text).find((part) => typeof part !== "string" && part.kind === "trigger");
  if (isNew) {
    const described = [session.description, text].filter(Boolean).join("\n");
    session.description = renderPromptTokens(described, (key) => CATALOGUE[key]?.customization.displayName);
    session.name = toName(session.description);
  }
  if (typeof trigger === "object") session.triggerKey = trigger.itemKey;
  else if (isNew && session.mode.kind === SkillModeKind.Workspace) session.triggerKey ??= findTrigger(text);
  const isStart = !isNew && takeOccasion(session, text);
  const planned = planSteps(workspace, toTrigger(session), text);
  // "Tom" is an answer to the question who should take over, although it offers teams.
  const answer = openStep && planStep(workspace, toTrigger(session), openStep.task, text);
  const hasNews = addSteps(session, answer && !answer.question ? [answer, ...planned] : planned);
  if (session.steps.length === 0) return [askForFirstStep(session)];
  if (isNew) return goOn(session, introduceSkill(workspace, session));
  if (isStart) return goOn(session, `I've updated the skill. ${describeStart(session)}`.trim());
  if (hasNews) return goOn(session, "I've updated the skill.");
  if (isResumed) return goOn(session);
  return goOn(session, open ? "I didn't find that among the choices." : "The skill already covers that.");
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

/** Says when a skill runs, if that can't be read in its name. */
function describeStart({ mode, triggerKey, description }: BuilderSession): string {
  if (mode.kind === SkillModeKind.Workspace && !triggerKey)
    return "Teammates run it on a ticket. If it should start by itself, tell me when.";
  if (triggerKey === WorkflowTriggerKey.Schedule) return `It runs ${describeSchedule(description)}.`;
  return triggerKey === WorkflowTriggerKey.TicketCreated ? "It runs by itself on each new ticket that fits." : "";
}

/** Returns what a message answers that names options of the question: "The Sales team, as I said". */
function findNamedOptions({ options = [], target, purpose }: InteractionRequest, text: string): unknown {
  if (purpose === CLARIFICATION) return undefined;
  const exact = options.filter(({ label }) => isNamedIn(text, label));
  const similar = options.filter(({ label }) => countSharedWords(text, label) > 0);
  const named = (exact.length > 0 ? exact : similar).map(({ value }) => value);
  if (named.length === 0) return undefined;
  return target?.input_kind === "array" ? named : named[0];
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
  // The first question of a vague request is about the skill itself. An answer that comes twice changes nothing.
  if (!step)
    return typeof value === "string" && session.steps.length === 0
      ? readMessage(workspace, session, value)
      : goOn(session);
  const { question } = step;
  if (!question || !isAccepted(step, value))
    return [["error", { code: "invalid_answer", message: "That answer doesn't fit the question." }]];
  step.params[question.param] = toParam(question.kind, value);
  delete step.question;
  delete step.isSkipped;
  return goOn(session);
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
      return goOn(session, `All right. You can set up${name ? ` “${name}”` : " this step"} later in the builder.`);
    }
  }
}
