import { escapeRegExp, isEqual, minBy, sortBy, uniqBy, upperFirst } from "es-toolkit";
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

/*
 * A text asks for steps clause by clause: "Tag the ticket as refund, and tell the customer that we're on it" has two.
 * The first known verb of a clause, or the app that it names, decides on the step. What the step needs is read in the
 * same clause, by the names of the workspace's own records, and asked for if it isn't there.
 */

type Question = Omit<InteractionRequest, "interaction_id"> & { param: string };

/** A step of the skill. One with a question waits for the user. */
export interface PlannedStep {
  /** The task's key in the catalogue. A skill has each task once. */
  task: string;
  params: Fields;
  question?: Question & { interaction_id: string };
  /** The user didn't answer: the skill needs to be completed in the creator. */
  isSkipped?: boolean;
}

interface Rule {
  task: string;
  /** What asks for the step. Without it, only the task's name from the catalogue does. */
  words?: RegExp;
  /** Returns what a clause says about the step; undefined when that isn't enough. */
  read?: (workspace: Workspace, clause: string) => Fields | undefined;
  /** Asks for what the step needs, which may have been chosen before. */
  ask?: (workspace: Workspace, params: Fields) => Question;
}

interface Named {
  id: string;
  name: string;
}

const toOptions = (items: { id: string; label: string; value?: unknown }[]): BuilderOption[] =>
  items.map(({ id, label, value = id }) => ({ id, label, value }));

const choose = (param: string, text: string, options: BuilderOption[]): Question => ({
  kind: "pick_option",
  text,
  options,
  param,
});

const isNamedIn = (text: string, name: string): boolean =>
  new RegExp(`(?<![\\p{L}\\d])${escapeRegExp(name)}(?![\\p{L}\\d])`, "iu").test(text);

function listNamed<Item extends { name: string }>(items: readonly Item[], clause: string): Item[] {
  const named = items.filter(({ name }) => isNamedIn(clause, name));
  // "Plant care" isn't "care".
  return named.filter(({ name }) => !named.some((other) => other.name !== name && isNamedIn(other.name, name)));
}

/** In "tag the invoice as business", the tag is what follows "as". */
const listNamedTags = <Tag extends { name: string }>(tags: readonly Tag[], clause: string) =>
  listNamed(tags, clause.split(/\bas\b/i).at(-1) ?? "");

/** Teammates are called by their first names, too. */
const listNamedTeammates = <Teammate extends { name: string }>(teammates: readonly Teammate[], clause: string) =>
  teammates.filter(({ name }) => isNamedIn(clause, name) || isNamedIn(clause, name.split(" ")[0] ?? name));

/** A step that needs some of the workspace's records. */
const chooseRecords = (
  param: string,
  text: string,
  list: (workspace: Workspace) => Named[],
  listMeant: (items: Named[], clause: string) => Named[],
): Pick<Rule, "read" | "ask"> => ({
  read(workspace, clause) {
    const meant = listMeant(list(workspace), clause);
    return meant.length > 0 ? { [param]: meant.map(({ id }) => id) } : undefined;
  },
  ask(workspace) {
    const options = toOptions(list(workspace).map(({ id, name }) => ({ id, label: name })));
    return { ...choose(param, text, options), target: { input_kind: "array" } };
  },
});

const listTicketTags = ({ helpDesk }: Workspace) => helpDesk.records.tags.map(({ ID: id, name }) => ({ id, name }));
const listTicketAgents = ({ helpDesk }: Workspace) => helpDesk.records.agents.map(({ ID: id, name }) => ({ id, name }));

const MESSAGES = toOptions([
  { id: "thanks", label: "Thank them and say that we're on it", value: "Thank you for writing. We're on it!" },
  { id: "sorry", label: "Apologize for the trouble", value: "I'm sorry about the trouble. We'll put it right." },
]);

/** Returns the message that a clause has in quotation marks, or after "reply that". */
function readMessage(clause: string): string | undefined {
  const [, quoted] = clause.match(/["“]([^"”]+)["”]/) ?? [];
  if (quoted) return quoted;
  const [, reported] = clause.match(/\b(?:reply|say|them|customer) that (.+?)\W*$/i) ?? [];
  // To the customer, "their refund" is "your refund".
  const message = reported?.replace(/\btheir\b/gi, "your").replace(/\bthe[ym]\b/gi, "you");
  return message && `${upperFirst(message)}.`;
}

const writeMessage: Pick<Rule, "read" | "ask"> = {
  read(_, clause) {
    const message = readMessage(clause);
    return message ? { message } : undefined;
  },
  ask: () => ({ ...choose("message", "What should the message say?", MESSAGES), purpose: CLARIFICATION }),
};

const WHICH_TEAM = "Which team should take over?";

const PRIORITIES: [label: string, TicketPriority][] = [
  ["Low", TicketPriority.Low],
  ["Medium", TicketPriority.Medium],
  ["High", TicketPriority.High],
  ["Urgent", TicketPriority.Urgent],
];
const STATUSES: [label: string, TicketStatus][] = [
  ["Open", TicketStatus.Open],
  ["Pending", TicketStatus.Pending],
  ["On hold", TicketStatus.OnHold],
  ["Solved", TicketStatus.Solved],
];

/** A step that sets one of a few values. What isn't named is the last one. */
const chooseValue = (param: string, text: string, values: [label: string, unknown][]): Pick<Rule, "read" | "ask"> => ({
  read: (_, clause) => ({ [param]: (values.find(([label]) => isNamedIn(clause, label)) ?? values.at(-1))?.[1] }),
  ask: () => choose(param, text, toOptions(values.map(([label, value]) => ({ id: label, label, value })))),
});

const addTags = chooseRecords("tag_ids", "Which tags should it add?", listTicketTags, listNamedTags);

const TICKET_RULES: Rule[] = [
  { task: TicketAction.MoveTicketToSpam, words: /\b(?:tag|mark|move) it (?:as|to) spam\b/i },
  {
    task: TicketAction.AddTags,
    words: /\btag\b/i,
    ...addTags,
    // Each ticket gets those of the tags that it is about.
    read: (workspace, clause) =>
      /\bby its topic\b/i.test(clause) ? { by_topic: true } : addTags.read?.(workspace, clause),
  },
  {
    task: TicketAction.RemoveTags,
    words: /\bremove\b.*\btag/i,
    ...chooseRecords("tag_ids", "Which tags should it remove?", listTicketTags, listNamedTags),
  },
  {
    task: TicketAction.SetAssignment,
    words: /\b(?:assign|transfer|hand|escalate)\b/i,
    read({ helpDesk: { records } }, clause) {
      const [team] = listNamed(records.teams, clause);
      const [agent] = listNamedTeammates(records.agents, clause);
      if (!team && !agent) return undefined;
      return { assignment: { ...(team && { team: { ID: team.ID } }), ...(agent && { agent: { ID: agent.ID } }) } };
    },
    ask({ helpDesk: { records } }, { assignment }) {
      const teams = records.teams.map(({ ID, name }) => ({ id: ID, label: name, value: { team: { ID } } }));
      const { team, agent } = (assignment ?? {}) as { team?: { ID: string }; agent?: { ID: string } };
      const names = [...records.teams, ...records.agents].filter(({ ID }) => ID === team?.ID || ID === agent?.ID);
      const chosen = {
        id: "chosen",
        label: names.map(({ name }) => name).join(", ") || "Deleted team",
        value: assignment,
      };
      const isOffered = !assignment || teams.some(({ value }) => isEqual(value, assignment));
      return choose("assignment", WHICH_TEAM, toOptions(isOffered ? teams : [chosen, ...teams]));
    },
  },
  {
    task: TicketAction.SendMessage,
    words: /\b(?:reply|answer|write|tell|say|apologi[sz]e|thank|message|offer|ask|recommend|suggest|remind|send)\b/i,
    ...writeMessage,
  },
  { task: TicketAction.SendFollowUp, ...writeMessage },
  {
    task: TicketAction.SetTicketPriority,
    words: /\b(?:urgent|priority)\b/i,
    ...chooseValue("priority", "Which priority should it set?", PRIORITIES),
  },
  { task: TicketAction.SummarizeTicket, words: /\bsummar/i },
  {
    task: TicketAction.SetTicketStatus,
    words: /\b(?:solve|close)\b/i,
    ...chooseValue("status", "Which status should it set?", STATUSES),
  },
  {
    task: TicketAction.AddFollowers,
    ...chooseRecords("followers", "Who should follow the ticket?", listTicketAgents, listNamedTeammates),
  },
  {
    task: TicketAction.RemoveFollowers,
    ...chooseRecords("followers", "Who should no longer follow it?", listTicketAgents, listNamedTeammates),
  },
  {
    task: TicketAction.SetCustomField,
    ask({ helpDesk: { records } }) {
      const choices = records.customFields.flatMap(({ apiKey, displayName, definition }) =>
        (definition?.singleChoice?.options ?? []).map((option) => ({
          id: `${apiKey} ${option.ID}`,
          label: `${displayName}: ${option.displayName}`,
          value: { [apiKey]: option.ID },
        })),
      );
      return choose("customFields", "Which field should it set?", toOptions(choices));
    },
  },
  { task: TicketAction.CreateTicket, words: /\b(?:create|open) a (?:new )?ticket\b/i },
];

const CHAT_RULES: Rule[] = [
  {
    task: ChatAction.AddTag,
    read({ tags }, clause) {
      const [tag] = listNamedTags(tags, clause);
      return tag && { tag: tag.name };
    },
    ask: ({ tags }) =>
      choose("tag", "Which tag should it add?", toOptions(tags.map(({ name }) => ({ id: name, label: name })))),
  },
  {
    task: ChatAction.TransferChat,
    read({ teams, agents }, clause) {
      const [agent] = listNamedTeammates(agents, clause);
      if (agent) return { team_id: null, agent_id: agent.id };
      const [team] = listNamed(teams, clause);
      // Without a team, it is whoever is free.
      return team || /\ba teammate\b/i.test(clause) ? { team_id: team?.id ?? null } : undefined;
    },
    ask({ teams, agents }, { team_id, agent_id }) {
      const label = agents.find(({ id }) => id === agent_id)?.name ?? "Whoever is free";
      const chosen = team_id === null ? [{ id: "chosen", label, value: null }] : [];
      const options = teams.map(({ id, name }) => ({ id: String(id), label: name, value: id }));
      return choose("team_id", WHICH_TEAM, toOptions([...chosen, ...options]));
    },
  },
  { task: ChatAction.SendMessage, ...writeMessage },
];

/** What a skill does in a chat when it is asked for what tickets are used to. It can't do the others. */
const CHAT_ACTIONS: Partial<Record<string, string>> = {
  [TicketAction.CreateTicket]: TicketAction.CreateTicket,
  [TicketAction.MoveTicketToSpam]: ChatAction.AddTag,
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
    task,
    words: new RegExp(`\\b${name}\\b`, "i"),
    ask: ({ credentials }) => ({
      kind: "pick_connection",
      provider,
      text: `To use ${name}, the skill needs access to your account.`,
      options: toOptions(
        credentials
          .filter((credential) => credential.provider === provider)
          .map(({ id, name: label }) => ({ id, label, value: label })),
      ),
      param: "credential_id",
    }),
  };
});

type Trigger = Workflow["trigger"];

const createHttpRule = ({ ai_agent_id }: Trigger): Rule => ({
  task: HTTP_REQUEST,
  words: /\b(?:api|https?|own system)\b/i,
  ask: (workspace) => ({
    kind: "configure_task",
    text: "Set up the request that the skill sends, and try it out.",
    reference_id: "http_request",
    request_config: { method: "GET", url: "", headers: {}, body: "" },
    environment: {
      sources: [describeTrigger(workspace, ai_agent_id ? SkillModeKind.AiAgent : SkillModeKind.Workspace)],
    },
    param: "request",
  }),
});

const getOtherRules = (trigger: Trigger) => [...APP_RULES, createHttpRule(trigger)];

const findRule = (trigger: Trigger, task: string): Rule =>
  [...TICKET_RULES, ...CHAT_RULES, ...getOtherRules(trigger)].find((rule) => rule.task === task) ?? { task };

/** What a step needs from its author. */
export interface StepDetail extends Question {
  /** The `taskReferenceName` of the step. */
  step: string;
  isMissing: boolean;
}

const isMissing = (value: unknown): boolean =>
  value === undefined || value === "" || (Array.isArray(value) && value.length === 0);

export const getStepDetails = (workspace: Workspace, { trigger, definition }: Workflow): StepDetail[] =>
  definition.tasks.flatMap(({ name, taskReferenceName: step, inputParameters }) => {
    const params = inputParameters?.params ?? {};
    const question = findRule(trigger, name).ask?.(workspace, params);
    return question ? { ...question, step, isMissing: !params.by_topic && isMissing(params[question.param]) } : [];
  });

/** Asks what a step needs. One that needs nothing has no question. */
export function askFor(workspace: Workspace, trigger: Trigger, task: string): PlannedStep["question"] {
  const question = findRule(trigger, task).ask?.(workspace, {});
  return question && { ...question, interaction_id: crypto.randomUUID() };
}

/** Plans a step by what a text says about it. */
export function planStep(workspace: Workspace, trigger: Trigger, task: string, text: string): PlannedStep {
  const params = findRule(trigger, task).read?.(workspace, text);
  return params ? { task, params } : { task, params: {}, question: askFor(workspace, trigger, task) };
}

/** Where a clause may begin. What stands in quotation marks is a message or a name. */
const CLAUSE_BEGINNING = /(?=(?:[,;]|[.!?]\s|\b(?:and|then|with a)\b|\$\{action:)[^"“”]*(?:["“][^"“”]*["”][^"“”]*)*$)/i;

/** Returns the task that a part of the text asks for. */
function findTask(trigger: Trigger, part: string): string | undefined {
  const item = splitPrompt(part).find((piece) => typeof piece !== "string" && piece.kind === "task");
  if (typeof item === "object") return item.itemKey;
  const other = getOtherRules(trigger).find(({ words }) => words?.test(part));
  if (other) return other.task;
  const getPosition = ({ words }: Rule) => (words ? part.search(words) : -1);
  return minBy(
    TICKET_RULES.filter((rule) => getPosition(rule) >= 0),
    getPosition,
  )?.task;
}

/** After these, the chat or ticket is somebody else's or done, so they come last. */
const ENDS: string[] = [ChatAction.TransferChat, ChatAction.CloseChat, TicketAction.SetTicketStatus];

export const sortSteps = (steps: PlannedStep[]): PlannedStep[] => sortBy(steps, [({ task }) => ENDS.includes(task)]);

/** Returns the steps that the text asks for. */
export function planSteps(workspace: Workspace, trigger: Trigger, prompt: string): PlannedStep[] {
  const clauses: { task: string; text: string }[] = [];
  for (const part of splitCondition(prompt).actions.split(CLAUSE_BEGINNING)) {
    const last = clauses.at(-1);
    const task = findTask(trigger, part) ?? last?.task;
    if (last && task === last.task) last.text += part;
    else if (task) clauses.push({ task, text: part });
  }
  const isOfTickets = (task: string) => TICKET_RULES.some((rule) => rule.task === task);
  const steps = clauses.flatMap(({ task, text }) => {
    const ownTask = isChatTrigger(trigger) && isOfTickets(task) ? CHAT_ACTIONS[task] : task;
    return ownTask ? planStep(workspace, trigger, ownTask, text) : [];
  });
  return sortSteps(uniqBy(steps, ({ task }) => task));
}
