import { escapeRegExp, uniqBy, upperFirst } from "es-toolkit";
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
import { isChatTrigger, splitCondition } from "../workflows/condition";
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

type Plan = Omit<PlannedStep, "question"> & {
  question?: Omit<InteractionRequest, "interaction_id"> & { param: string };
};

interface Rule {
  pattern: RegExp;
  plan: (workspace: Workspace, text: string) => Plan;
}

const toOptions = (items: { id: string; label: string; value?: unknown }[]): BuilderOption[] =>
  items.map(({ id, label, value = id }) => ({ id, label, value }));

const MESSAGES = toOptions([
  { id: "thanks", label: "Thank them and say that we're on it", value: "Thank you for writing. We're on it!" },
  { id: "sorry", label: "Apologize for the trouble", value: "I'm sorry about the trouble. We'll put it right." },
]);

const TEAM = /\b(?:assign|transfer|route|escalate|hand (?:\S+ ){0,3}?over|add a teammate)\b/i;
const TAG = /(?<!\b(?:remove|delete) (?:\S+ )?)\b(?:tag|label)(?!(?: \S+)? as spam\b)/i;
/** What another application is told isn't a message to the customer. */
const MESSAGE =
  /\b(?![^,]*\b(?:in Slack|with (?:OpenAI|Mailchimp|Klaviyo))\b)(?:repl(?:y|ies)|answer|write|tell|apologi[sz]e|thank|message|offer|say|ask (?:for|them|him|her|the customer|an?|two)|recommend|suggest|explain|invite|remind|send (?:them|him|her|the customer|an? (?:e-?mail|link|offer)))\b/i;
const SPAM = /\bspam\b/i;

/** Returns the one that the text asks for by its name, as in "tag it as refund" or "the returns team". */
function findNamed<Item extends { name: string }>(items: Item[], text: string): Item | undefined {
  const isNamed = (name: string) =>
    new RegExp(`(?:\\b(?:as|with|to|tag|the) ["“]?|["“])${escapeRegExp(name)}(?![\\p{L}\\d])`, "iu").test(text);
  const [, team = ""] = text.match(/(\p{L}+) team\b/iu) ?? [];
  return (
    items.find(({ name }) => isNamed(name)) ??
    items.find(
      ({ name }) =>
        team !== "" &&
        name
          .toLowerCase()
          .split(/\P{L}+/u)
          .includes(team.toLowerCase()),
    )
  );
}

/** To the customer, "their refund" is "your refund". */
const addressCustomer = (text: string) =>
  text
    .replace(/\b(?:they|them)\b/gi, "you")
    .replace(/\btheirs?\b/gi, (word) => (word.endsWith("s") ? "yours" : "your"));

/** Returns the message that the text has in quotation marks, or after "reply that". */
function findMessage(text: string): string | undefined {
  const [, quoted] =
    text.match(/\b(?:say|reply|answer|write|tell|message|send)\b(?:(?!\btag\b)[^"“])*["“]([^"”]{4,})["”]/i) ?? [];
  const [, reported] =
    text.match(
      /\b(?:say|reply|answer|write|tell)(?: (?:to )?(?:them|him|her|the customer))? that (.+?)(?=[,.;]|$| and (?:then )?(?:add|assign|close|create|hand|make|mark|set|solve|tag|transfer)\b)/i,
    ) ?? [];
  return quoted ?? (reported && `${upperFirst(addressCustomer(reported.trim()))}.`);
}

const planMessage =
  (task: string) =>
  (_: Workspace, text: string): Plan => {
    const message = findMessage(text);
    if (message) return { task, params: { message } };
    const question = {
      kind: "pick_option",
      purpose: CLARIFICATION,
      text: "What should the message say?",
      options: MESSAGES,
      param: "message",
    } as const;
    return { task, params: {}, question };
  };

/** Plans a step that needs some of the workspace's records. */
const planChoice =
  (task: string, param: string, text: string, list: (workspace: Workspace) => { id: string; name: string }[]) =>
  (workspace: Workspace, prompt: string): Plan => {
    const items = list(workspace);
    const named = findNamed(items, prompt);
    if (named) return { task, params: { [param]: [named.id] } };
    const options = toOptions(items.map(({ id, name }) => ({ id, label: name })));
    return {
      task,
      params: {},
      question: { kind: "pick_option", target: { input_kind: "array" }, text, options, param },
    };
  };

const listTicketTags = ({ helpDesk }: Workspace) => helpDesk.records.tags.map(({ ID: id, name }) => ({ id, name }));
const listTicketAgents = ({ helpDesk }: Workspace) => helpDesk.records.agents.map(({ ID: id, name }) => ({ id, name }));

const PRIORITIES: [RegExp, TicketPriority][] = [
  [/\blow\b/i, TicketPriority.Low],
  [/\b(?:medium|normal)\b/i, TicketPriority.Medium],
  [/\bhigh\b/i, TicketPriority.High],
  [/./, TicketPriority.Urgent],
];

const CREATE_TICKET: Rule = {
  pattern: /\b(?:create|open|make|raise) an? (?:new )?ticket\b/i,
  plan: () => ({ task: TicketAction.CreateTicket, params: {} }),
};

const NO_PATTERN = /(?!)/;

const TICKET_RULES: Rule[] = [
  {
    pattern: TAG,
    plan(workspace, text) {
      // Each ticket gets those of the tags that it is about.
      if (/\bby (?:its |the |their )?topic\b/i.test(text))
        return { task: TicketAction.AddTags, params: { by_topic: true } };
      return planChoice(TicketAction.AddTags, "tag_ids", "Which tags should it add?", listTicketTags)(workspace, text);
    },
  },
  {
    pattern: /\b(?:remove|delete) (?:\S+ ){0,2}?tags?\b/i,
    plan: planChoice(TicketAction.RemoveTags, "tag_ids", "Which tags should it remove?", listTicketTags),
  },
  {
    pattern: TEAM,
    plan({ helpDesk: { records } }, text) {
      const toAssignment = (ID: string) => ({ team: { ID } });
      const team = findNamed(records.teams, text);
      if (team) return { task: TicketAction.SetAssignment, params: { assignment: toAssignment(team.ID) } };
      return {
        task: TicketAction.SetAssignment,
        params: {},
        question: {
          kind: "pick_option",
          text: "Which team should take over?",
          options: toOptions(records.teams.map(({ ID, name }) => ({ id: ID, label: name, value: toAssignment(ID) }))),
          param: "assignment",
        },
      };
    },
  },
  { pattern: MESSAGE, plan: planMessage(TicketAction.SendMessage) },
  { pattern: /\bfollow[- ]up\b/i, plan: planMessage(TicketAction.SendFollowUp) },
  {
    pattern: /\b(?:urgent|priority)\b/i,
    plan(_, text) {
      const [, priority = TicketPriority.Urgent] = PRIORITIES.find(([pattern]) => pattern.test(text)) ?? [];
      return { task: TicketAction.SetTicketPriority, params: { priority } };
    },
  },
  { pattern: /\bsummar/i, plan: () => ({ task: TicketAction.SummarizeTicket, params: {} }) },
  {
    pattern: /\b(?:solve|close)\b/i,
    plan: () => ({ task: TicketAction.SetTicketStatus, params: { status: TicketStatus.Solved } }),
  },
  {
    pattern: /\bfollowers?\b/i,
    plan: planChoice(TicketAction.AddFollowers, "followers", "Who should follow the ticket?", listTicketAgents),
  },
  {
    pattern: NO_PATTERN,
    plan: planChoice(TicketAction.RemoveFollowers, "followers", "Who should no longer follow it?", listTicketAgents),
  },
  {
    pattern: NO_PATTERN,
    plan({ helpDesk: { records } }) {
      const choices = records.customFields.flatMap(({ apiKey, displayName, definition }) =>
        (definition?.singleChoice?.options ?? []).map((option) => ({
          id: `${apiKey} ${option.ID}`,
          label: `${displayName}: ${option.displayName}`,
          value: { [apiKey]: option.ID },
        })),
      );
      const question = { text: "Which field should it set?", options: toOptions(choices), param: "customFields" };
      return { task: TicketAction.SetCustomField, params: {}, question: { kind: "pick_option", ...question } };
    },
  },
  { pattern: SPAM, plan: () => ({ task: TicketAction.MoveTicketToSpam, params: {} }) },
  CREATE_TICKET,
];

const CHAT_RULES: Rule[] = [
  {
    pattern: TAG,
    plan({ tags }, text) {
      const tag = findNamed(tags, text);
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
    plan({ teams }, text) {
      const team = findNamed(teams, text);
      // Without a team, it is whoever is free.
      if (team || /\ba (?:teammate|colleague|person|human)\b/i.test(text))
        return { task: ChatAction.TransferChat, params: { team_id: team?.id ?? null } };
      return {
        task: ChatAction.TransferChat,
        params: {},
        question: {
          kind: "pick_option",
          text: "Which team should take over?",
          options: toOptions(teams.map(({ id, name }) => ({ id: String(id), label: name, value: id }))),
          param: "team_id",
        },
      };
    },
  },
  { pattern: MESSAGE, plan: planMessage(ChatAction.SendMessage) },
  { pattern: /\bclose\b/i, plan: () => ({ task: ChatAction.CloseChat, params: {} }) },
  CREATE_TICKET,
];

/** What a skill does in a chat when its author has named the ticket's action. */
const CHAT_ACTIONS: Partial<Record<string, string>> = {
  [TicketAction.AddTags]: ChatAction.AddTag,
  [TicketAction.SendMessage]: ChatAction.SendMessage,
  [TicketAction.SendFollowUp]: ChatAction.SendMessage,
  [TicketAction.SetAssignment]: ChatAction.TransferChat,
  [TicketAction.SetTicketStatus]: ChatAction.CloseChat,
};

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

/** After these, the chat or ticket is somebody else's or done, so they come last. */
const ENDS: string[] = [ChatAction.TransferChat, ChatAction.CloseChat, TicketAction.SetTicketStatus];

type Found = Plan & { position: number };
type Trigger = Workflow["trigger"];

const getRules = (trigger: Trigger): Rule[] => [
  ...(isChatTrigger(trigger) ? CHAT_RULES : TICKET_RULES),
  ...APP_RULES,
  createHttpRule(trigger.ai_agent_id ? SkillModeKind.AiAgent : SkillModeKind.Workspace),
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
  const plans = getRules(trigger).map(({ plan }) => plan(workspace, ""));
  return definition.tasks.flatMap(({ name, taskReferenceName: step, inputParameters }) => {
    const question = plans.find(({ task }) => task === name)?.question;
    if (!question) return [];
    const { [question.param]: value, by_topic: isChosenByTopic } = inputParameters?.params ?? {};
    return { ...question, step, isMissing: !isChosenByTopic && isMissing(value) };
  });
}

/** Returns the steps that the text asks for, in its order: those that it names, and those that its words mean. */
export function planSteps(workspace: Workspace, trigger: Trigger, prompt: string): PlannedStep[] {
  const text = splitCondition(prompt).actions;
  const known = getRules(trigger).map((rule) => ({ rule, step: rule.plan(workspace, text) }));
  const named: Found[] = [];
  const words: string[] = [];
  for (const part of splitPrompt(text)) {
    const position = words.join("").length;
    if (typeof part === "string") words.push(part);
    else {
      // Its name means nothing more.
      words.push(" ");
      if (part.kind !== "task") continue;
      const task = (isChatTrigger(trigger) && CHAT_ACTIONS[part.itemKey]) || part.itemKey;
      named.push({ position, ...(known.find(({ step }) => step.task === task)?.step ?? { task, params: {} }) });
    }
  }
  const meant = known.map(({ rule, step }): Found => ({ position: words.join("").search(rule.pattern), ...step }));
  return uniqBy([...named, ...meant], ({ task }) => task)
    .filter(({ position }) => position >= 0)
    .sort((a, b) => Number(ENDS.includes(a.task)) - Number(ENDS.includes(b.task)) || a.position - b.position)
    .map(({ position: _, question, ...step }) => ({
      ...step,
      ...(question && { question: { ...question, interaction_id: crypto.randomUUID() } }),
    }));
}
