import { isEqual, pick, sortBy, upperFirst } from "es-toolkit";
import { truncate } from "es-toolkit/compat";
import { countOf } from "@/foundation/format/numbers";
import { renderPromptTokens } from "@/services/skill-builder/prompt-tokens";
import {
  CLARIFICATION,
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
import { type Fields, isFields, nonBlank } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { CATALOGUE } from "../workflows/catalogue";
import { findTrigger, getSubject, splitCondition } from "../workflows/condition";
import { describeSchedule } from "../workflows/run-scheduled-skills";
import { httpTaskAnswer } from "./http-task";
import type { BuilderSession } from "./skill-builder.state";
import { planStep, planSteps } from "./skill-steps";
import type { StepQuestion } from "./step-questions";

/*
 * The builder's side of the conversation. It asks for what each step needs, and is done when nothing is open: "Tag
 * tickets about refunds and tell the team in Slack" asks for the tags and for a Slack account. A text that adds nothing
 * to the skill leads to the question what to change.
 */

/** An event before it has the id of its request. */
export type Say = {
  [Event in SkillBuilderEvent as Event["event"]]: [Event["event"], Omit<Event["data"], "request_id">];
}[SkillBuilderEvent["event"]];

const MAX_NAME_LENGTH = 60;

const FIRST_STEPS = ["Tag the conversation", "Reply to the customer", "Hand it over to a team"];

/** Applications that the catalogue has no steps for. */
const OTHER_APPS = /\b(?:Vercel|PlanetScale)\b/i;
const UNSUPPORTED: Say = [
  "request.unsupported",
  {
    title: "Skills can't do this",
    hint: "They work with chats, tickets and your connected apps. Try describing another step.",
  },
];

const PLAIN_ANSWER = /^\W*(?:yes|no|nothing)\W*$/i;

/** After these, the chat or ticket is somebody else's or done, so they come last. */
const ENDS: string[] = [ChatActionKey.TransferChat, ChatActionKey.CloseChat, FernholtActionKey.SetTicketStatus];

export const isComplete = ({ steps }: BuilderSession): boolean =>
  steps.length > 0 && !steps.some(({ question }) => question);

function toName(text: string): string {
  const [sentence = text] = text.trim().split(/[.,;!?\n]/);
  return upperFirst(truncate(sentence, { length: MAX_NAME_LENGTH, separator: " ", omission: "" }));
}

function toTrigger({ mode, triggerKey }: BuilderSession): WorkflowPlan["trigger"] {
  if (mode.kind === SkillModeKind.AiAgent) return { type: WorkflowTriggerType.AiAgent, ai_agent_id: mode.agentId };
  if (!triggerKey) return TICKET_SKILL_TRIGGER;
  const isSchedule = triggerKey === WorkflowTriggerKey.Schedule;
  return { type: isSchedule ? WorkflowTriggerType.Recurring : WorkflowTriggerType.Webhook, item_key: triggerKey };
}

const getSubjectOf = (session: BuilderSession) => getSubject(toTrigger(session));

export function toWorkflowPlan(session: BuilderSession): WorkflowPlan {
  const steps = sortBy(session.steps, [({ task }) => ENDS.includes(task)]);
  return {
    name: session.name,
    trigger: toTrigger(session),
    definition: { tasks: toSkillTasks(...steps.map(({ task, params }): [string, Fields] => [task, params])) },
  };
}

/** Asks about the skill itself. The answer is read like any other text. */
function ask(session: BuilderSession, text: string, answers: string[], purpose?: string): Say {
  const interaction_id = crypto.randomUUID();
  session.questionId = interaction_id;
  const options = answers.map((label) => ({ id: label, label, value: label }));
  return ["interaction.requested", { interaction_id, kind: "pick_option", text, options, purpose }];
}

const getStepName = (task: string) => `“${CATALOGUE[task]?.customization.displayName ?? task}”`;

function askForChange(workspace: Workspace, session: BuilderSession): Say {
  const answers = session.steps.flatMap(({ task }) => {
    const { question } = planStep(workspace, task, getSubjectOf(session));
    return [...(question ? [`Change ${getStepName(task)}`] : []), `Remove ${getStepName(task)}`];
  });
  return ask(session, "What should I change?", [...answers, "Nothing"]);
}

/** Does what was chosen as the change. */
function changeStep(workspace: Workspace, session: BuilderSession, text: string): boolean {
  const [, verb, name] = text.match(/^(Change|Remove) (“.+”)$/) ?? [];
  const step = session.steps.find(({ task }) => getStepName(task) === name);
  if (!step) return false;
  const changed = verb === "Change" ? [planStep(workspace, step.task, getSubjectOf(session))] : [];
  session.steps = session.steps.flatMap((other) => (other === step ? changed : other));
  if (session.steps.length === 0) session.description = splitCondition(session.description).condition;
  return true;
}

const findOpenStep = ({ steps }: BuilderSession) => steps.find(({ question, isSkipped }) => question && !isSkipped);

/** Asks the next question, or finishes. A text right before a choice is shown in place of the question's own. */
function goOn(session: BuilderSession, comment = ""): Say[] {
  const { steps, name } = session;
  if (steps.length === 0) return [ask(session, "What should the skill do first?", FIRST_STEPS, CLARIFICATION)];
  const { question } = findOpenStep(session) ?? {};
  const text = question?.kind === "pick_option" ? `${comment}\n\n${question.text}` : comment;
  const said: Say[] = comment ? [["assistant.completed", { message_id: crypto.randomUUID(), text }]] : [];
  if (question) return [...said, ["interaction.requested", question]];
  const isValid = isComplete(session);
  const summary = isValid ? `“${name}” has ${countOf(steps.length, "step")}.` : undefined;
  return [...said, ["workflow.finished", { validation: { isValid }, summary }]];
}

/** Says when a skill runs, if that can't be read in its name. */
function describeStart(session: BuilderSession): string {
  const { type, item_key } = toTrigger(session);
  if (type === WorkflowTriggerType.ManualOnly)
    return "Teammates run it on a ticket. If it should start by itself, tell me when.";
  if (type === WorkflowTriggerType.Recurring) return `It runs ${describeSchedule(session.description)}.`;
  return item_key === WorkflowTriggerKey.TicketCreated ? "It runs by itself on each new ticket that fits." : "";
}

/** Takes what starts the skill from a text. A skill that has steps can't go from tickets to chats any more. */
function takeStart(session: BuilderSession, text: string): boolean {
  const triggerKey = session.triggerKey ?? findTrigger(text);
  const canStart = session.steps.length === 0 || getSubjectOf({ ...session, triggerKey }) === getSubjectOf(session);
  if (session.triggerKey === triggerKey || !canStart) return false;
  session.triggerKey = triggerKey;
  return true;
}

/** Adds the steps that a text asks for. */
function extendSkill(workspace: Workspace, session: BuilderSession, text: string): Say[] {
  const isNew = session.steps.length === 0;
  const isStart = takeStart(session, text);
  const planned = planSteps(workspace, getSubjectOf(session), text);
  const added = planned.filter(({ task }) => !session.steps.some((step) => step.task === task));
  // What is said about a step that the skill has may take it back.
  const isClear = added.length === planned.length && (isStart || added.length > 0);
  session.steps.push(...added);
  if (isStart || added.length > 0) {
    const said = renderPromptTokens(text, (key) => CATALOGUE[key]?.customization.displayName);
    // A skill runs under the condition that its description begins with.
    const texts = isStart ? [said, session.description] : [session.description, said];
    session.description = texts.filter(Boolean).join("\n");
  }
  if (session.steps.length === 0) return goOn(session);
  if (!isClear) return [askForChange(workspace, session)];
  if (!isNew) return goOn(session, `I've updated the skill. ${isStart ? describeStart(session) : ""}`.trim());
  session.name = toName(session.description);
  return goOn(session, `Got it. I'll build **${session.name}**. ${describeStart(session)}`.trim());
}

function readMessage(workspace: Workspace, session: BuilderSession, text: string): Say[] {
  if (OTHER_APPS.test(text)) return [UNSUPPORTED];
  if (changeStep(workspace, session, text)) return goOn(session);
  const open = findOpenStep(session);
  if (PLAIN_ANSWER.test(text)) {
    if (open && /no\b/i.test(text)) open.isSkipped = true;
    return goOn(session);
  }
  const answered = open && planStep(workspace, open.task, getSubjectOf(session), text);
  if (!answered || answered.question) return extendSkill(workspace, session, text);
  session.steps = session.steps.map((step) => (step === open ? answered : step));
  return goOn(session);
}

/** Returns what the workflow keeps of an answer that fits. Everybody can read it who sees the skill. */
function parseAnswer({ kind, options = [], target, purpose }: StepQuestion, value: unknown): unknown {
  if (kind === "pick_connection") return isFields(value) ? value.credential_id : undefined;
  if (kind === "configure_task") {
    const { data } = httpTaskAnswer.safeParse(value);
    // The rest of a request may hold the keys of another system.
    return data && pick(data.request, ["method", "url"]);
  }
  if (purpose === CLARIFICATION) return nonBlank.safeParse(value).data;
  const values = target ? value : [value];
  const isOffered = (item: unknown) => options.some((option) => isEqual(option.value, item));
  return Array.isArray(values) && values.length > 0 && values.every(isOffered) ? value : undefined;
}

function readAnswer(workspace: Workspace, session: BuilderSession, id: string, value: unknown): Say[] {
  const step = session.steps.find(({ question }) => question?.interaction_id === id);
  if (step?.question) {
    const answer = parseAnswer(step.question, value);
    if (answer === undefined)
      return [["error", { code: "invalid_answer", message: "That answer doesn't fit the question." }]];
    step.params[step.question.param] = answer;
    delete step.question;
  } else if (id === session.questionId && typeof value === "string") {
    delete session.questionId;
    return readMessage(workspace, session, value);
  }
  // An answer that comes twice changes nothing.
  return goOn(session);
}

function reply(workspace: Workspace, session: BuilderSession, { kind, payload }: SkillBuilderAction): Say[] {
  switch (kind) {
    case Kind.BuilderStart:
    case Kind.MessageSend:
      return readMessage(workspace, session, payload.text);
    case Kind.InteractionResolve:
      return readAnswer(workspace, session, payload.interaction_id, payload.value);
    case Kind.InteractionDismiss: {
      const step = session.steps.find(({ question }) => question?.interaction_id === payload.interaction_id);
      if (!step) return goOn(session);
      step.isSkipped = true;
      return goOn(session, `All right. You can set up ${getStepName(step.task)} later in the builder.`);
    }
  }
}

/** Returns what the builder says to one turn of the user, after the skill as it is planned by then. */
export function respond(workspace: Workspace, session: BuilderSession, action: SkillBuilderAction): Say[] {
  const said = reply(workspace, session, action);
  return session.name ? [["workflow.updated", { workflow_plan: toWorkflowPlan(session) }], ...said] : said;
}
