import { escapeRegExp, sortBy, uniqBy, upperFirst } from "es-toolkit";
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
import { isChatTrigger, NEXT_ACTION, splitCondition } from "../workflows/condition";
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
  /** The clause is the part of the text that asks for this step. */
  plan: (workspace: Workspace, text: string, clause: string) => Plan;
}

const toOptions = (items: { id: string; label: string; value?: unknown }[]): BuilderOption[] =>
  items.map(({ id, label, value = id }) => ({ id, label, value }));

const MESSAGES = toOptions([
  { id: "thanks", label: "Thank them and say that we're on it", value: "Thank you for writing. We're on it!" },
  { id: "sorry", label: "Apologize for the trouble", value: "I'm sorry about the trouble. We'll put it right." },
]);

const TEAM =
  /\b(?:assign|transfer|route|escalate|hand (?:\S+ ){0,3}?over|add a teammate|go(?:es)? to|(?:forward|give|move|pass|send) (?:it|this|them|(?:the|these) (?:ticket|chat)s?) (?:on |over )?to (?!(?:the )?(?:customer|spam)))\b/i;
const TAG = /(?<!\b(?:remove|delete) (?:(?!and\b)\S+ ){0,4})\b(?:tag|label)(?!(?: \S+)? as spam\b)/i;
/** What another application is told isn't a message to the customer. */
const MESSAGE =
  /\b(?![^,]*\b(?:in Slack|with (?:OpenAI|Mailchimp|Klaviyo))\b)(?:repl(?:y|ies)|answer|write|tell|apologi[sz]e|thank|message|offer|say|ask (?:for|them|him|her|the customer|an?|two)|recommend|suggest|explain|invite|remind|send (?:them|him|her|the customer|an? (?:e-?mail|link|offer)))\b/i;
const SPAM = /\bspam\b/i;

export const isNamedIn = (text: string, name: string): boolean =>
  new RegExp(`(?<![\\p{L}\\d])${escapeRegExp(name)}(?![\\p{L}\\d])`, "iu").test(text);

/** What stands before a name that is meant. In "tag the invoice as business", it is what follows "as". */
const NAME_BEGINNINGS = [
  String.raw`\b(?:as|with)(?: the)? |["“]`,
  String.raw`\b(?:to|tags?|labels?|the|it|them|tickets?|chats?|add|remove) `,
];

/** Returns those that a clause asks for by name, as in "tag it as refund", "with damaged and late" or "the returns team". */
function listNamed<Item extends { name: string }>(items: Item[], clause: string): Item[] {
  if (items.length === 0) return [];
  const names = sortBy(items, [({ name }) => -name.length]).map(({ name }) => escapeRegExp(name));
  const name = String.raw`["“]?(?:${names.join("|")})["”]?(?![\p{L}\d])`;
  const list = `${name}(?:(?:,? (?:and|or)|,)(?: the)? ${name})*`;
  for (const beginning of NAME_BEGINNINGS) {
    const found = clause.match(new RegExp(`(?:${beginning})${list}`, "giu"))?.join("\n");
    if (!found) continue;
    const named = items.filter((item) => isNamedIn(found, item.name));
    // "Orders & returns" isn't "Returns".
    return named.filter(
      ({ name }) => !named.some((other) => other.name.length > name.length && isNamedIn(other.name, name)),
    );
  }
  const [, team = ""] = clause.match(/(\p{L}+) team\b/iu) ?? [];
  return team ? items.filter((item) => isNamedIn(item.name, team)).slice(0, 1) : [];
}

/** Returns the teammates whom a clause names, if only by their first name. */
const listNamedTeammates = <Teammate extends { name: string }>(teammates: Teammate[], clause: string): Teammate[] =>
  teammates.filter(({ name }) => isNamedIn(clause, name) || isNamedIn(clause, name.split(" ")[0] ?? name));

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
  (
    task: string,
    param: string,
    text: string,
    list: (workspace: Workspace) => { id: string; name: string }[],
    listMeant: typeof listNamed = listNamed,
  ) =>
  (workspace: Workspace, _: string, clause: string): Plan => {
    const items = list(workspace);
    const named = listMeant(items, clause);
    if (named.length > 0) return { task, params: { [param]: named.map(({ id }) => id) } };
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
    plan(workspace, text, clause) {
      // Each ticket gets those of the tags that it is about.
      if (/\bby (?:its |the |their )?topic\b/i.test(text))
        return { task: TicketAction.AddTags, params: { by_topic: true } };
      return planChoice(
        TicketAction.AddTags,
        "tag_ids",
        "Which tags should it add?",
        listTicketTags,
      )(workspace, text, clause);
    },
  },
  {
    pattern: /\b(?:remove|delete) (?:(?!and\b)\S+ ){0,4}?tags?\b/i,
    plan: planChoice(TicketAction.RemoveTags, "tag_ids", "Which tags should it remove?", listTicketTags),
  },
  {
    pattern: TEAM,
    plan({ helpDesk: { records } }, _, clause) {
      const toAssignment = (ID: string) => ({ team: { ID } });
      const [team] = listNamed(records.teams, clause);
      const [agent] = listNamedTeammates(records.agents, clause);
      if (team || agent) {
        const assignment = { ...(team && toAssignment(team.ID)), ...(agent && { agent: { ID: agent.ID } }) };
        return { task: TicketAction.SetAssignment, params: { assignment } };
      }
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
    pattern: /\bfollow(?:ers?)?\b(?![- ]up)/i,
    plan: planChoice(
      TicketAction.AddFollowers,
      "followers",
      "Who should follow the ticket?",
      listTicketAgents,
      listNamedTeammates,
    ),
  },
  {
    pattern: NO_PATTERN,
    plan: planChoice(
      TicketAction.RemoveFollowers,
      "followers",
      "Who should no longer follow it?",
      listTicketAgents,
      listNamedTeammates,
    ),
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
    plan({ tags }, _, clause) {
      const [tag] = listNamed(tags, clause);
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
    plan({ teams, agents }, _, clause) {
      const [team] = listNamed(teams, clause);
      const [agent] = listNamedTeammates(agents, clause);
      // Without a team, it is whoever is free.
      if (team || agent || /\ba (?:teammate|colleague|person|human)\b/i.test(clause))
        return {
          task: ChatAction.TransferChat,
          params: { team_id: team?.id ?? null, ...(agent && { agent_id: agent.id }) },
        };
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
  const plans = getRules(trigger).map(({ plan }) => plan(workspace, "", ""));
  return definition.tasks.flatMap(({ name, taskReferenceName: step, inputParameters }) => {
    const question = plans.find(({ task }) => task === name)?.question;
    if (!question) return [];
    const { [question.param]: value, by_topic: isChosenByTopic } = inputParameters?.params ?? {};
    return { ...question, step, isMissing: !isChosenByTopic && isMissing(value) };
  });
}

/** Plans a step by the part of the text that asks for it, so that another step's names aren't taken for its own. */
const planRule = (workspace: Workspace, { pattern, plan }: Rule, text: string): Plan =>
  plan(workspace, text, text.split(NEXT_ACTION).find((clause) => pattern.test(clause)) ?? text);

const toPlannedStep = ({ question, ...step }: Plan): PlannedStep => ({
  ...step,
  ...(question && { question: { ...question, interaction_id: crypto.randomUUID() } }),
});

/** Plans one step anew by what the user has replied to its question. */
export function planStep(workspace: Workspace, trigger: Trigger, task: string, reply: string): PlannedStep | undefined {
  const plan = getRules(trigger)
    .map((rule) => planRule(workspace, rule, reply))
    .find((step) => step.task === task);
  return plan && toPlannedStep(plan);
}

/** Returns the steps that the text asks for, in its order: those that it names, and those that its words mean. */
export function planSteps(workspace: Workspace, trigger: Trigger, prompt: string): PlannedStep[] {
  const text = splitCondition(prompt).actions;
  const known = getRules(trigger).map((rule) => ({ rule, step: planRule(workspace, rule, text) }));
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
    .map(({ position: _, ...step }) => toPlannedStep(step));
}
