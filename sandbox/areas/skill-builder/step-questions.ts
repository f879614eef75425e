import { escapeRegExp, upperFirst } from "es-toolkit";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import {
  type BuilderOption,
  CLARIFICATION,
  type InteractionRequest,
} from "@/services/skill-builder/skill-builder.types";
import { ChatActionKey as ChatAction } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey as TicketAction } from "@/services/workflows/fernholt-action-key";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import type { Workspace } from "../../core/workspace";
import { getSubject, type SkillSubject } from "../workflows/condition";
import { EXTERNAL_TASKS, getAppName, HTTP_REQUEST } from "./external-tasks";
import { describeTrigger } from "./trigger-output";

/* Each step needs the answer to one question, or nothing. A text answers it by the name of an option. */

export interface StepQuestion extends Omit<InteractionRequest, "interaction_id"> {
  /** The step's parameter that gets the answer. */
  param: string;
  /** People may call an option by other names, too. */
  options?: (BuilderOption & { names?: string[] })[];
}

type Choice = [label: string, value: unknown, ...names: string[]];

const choose = (param: string, text: string, choices: Choice[], other?: Partial<StepQuestion>): StepQuestion => ({
  kind: "pick_option",
  param,
  text,
  options: choices.map(([label, value, ...names]) => ({ id: JSON.stringify(value), label, value, names })),
  ...other,
});

const SEVERAL = { target: { input_kind: "array" } } as const;

/** Teammates are called by their first names, too. */
const toTeammate = (name: string, value: unknown): Choice => [name, value, ...name.split(" ").slice(0, 1)];

/** In the place of a tag, an expression: each ticket gets those that it is about. */
export const BY_TOPIC = `\${workflow.input.ticket.topic}`;

/** Returns what a step needs to know. */
export function getQuestion(workspace: Workspace, task: string, subject: SkillSubject): StepQuestion | undefined {
  const { helpDesk, tags, teams, agents, credentials } = workspace;
  const { records } = helpDesk;
  const ticketTags = records.tags.map(({ ID, name }): Choice => [name, ID]);
  const followers = records.agents.map(({ ID, name }) => toTeammate(name, ID));
  switch (task) {
    case TicketAction.AddTags: {
      const hint = ticketTags.length > 0 ? "" : " There are none yet. You can add some in Settings, Tags.";
      const byTopic: Choice = [ticketTags.length > 0 ? "By its topic" : "By its topic, once there are some", BY_TOPIC];
      return choose("tag_ids", `Which tags should it add?${hint}`, [byTopic, ...ticketTags], SEVERAL);
    }
    case TicketAction.RemoveTags:
      return choose("tag_ids", "Which tags should it remove?", ticketTags, SEVERAL);
    case TicketAction.AddFollowers:
      return choose("followers", "Who should follow the ticket?", followers, SEVERAL);
    case TicketAction.RemoveFollowers:
      return choose("followers", "Who should no longer follow it?", followers, SEVERAL);
    case TicketAction.SetAssignment:
      return choose("assignment", "Who should take over?", [
        ...records.teams.map(({ ID, name }): Choice => [name, { team: { ID } }]),
        ...records.agents.map(({ ID, name }) => toTeammate(name, { agent: { ID } })),
      ]);
    case TicketAction.SetTicketPriority:
      return choose("priority", "Which priority should it set?", Object.entries(TicketPriority));
    case TicketAction.SetTicketStatus:
      return choose("status", "Which status should it set?", [
        ["Open", TicketStatus.Open],
        ["Pending", TicketStatus.Pending],
        ["On hold", TicketStatus.OnHold],
        ["Solved", TicketStatus.Solved, "solve", "close"],
      ]);
    case TicketAction.SetCustomField: {
      const choices = records.customFields.flatMap(({ apiKey, displayName, definition }) =>
        (definition?.singleChoice?.options ?? [])
          .filter(({ availableDuringEdit }) => availableDuringEdit !== false)
          .map((option): Choice => [`${displayName}: ${option.displayName}`, { [apiKey]: option.ID }]),
      );
      return choose("customFields", "Which field should it set?", choices);
    }
    case ChatAction.AddTag: {
      const choices = tags.map(({ name }): Choice => [name, name]);
      // A chat's tag needs only a name.
      return choose("tag", "Which tag should it add?", choices, choices.length > 0 ? {} : { purpose: CLARIFICATION });
    }
    case ChatAction.TransferChat:
      return choose("target", "Who should take over?", [
        ...teams.map(({ id, name }): Choice => [name, { team_id: id }]),
        ...agents.map(({ id, name }) => toTeammate(name, { agent_id: id })),
        ["A teammate", {}],
      ]);
    case ChatAction.SendMessage:
    case TicketAction.SendMessage:
    case TicketAction.SendFollowUp: {
      const choices: Choice[] = [
        ["Thank them and say that we're on it", "Thank you for writing. We're on it!"],
        ["Apologize for the trouble", "I'm sorry about the trouble. We'll put it right."],
      ];
      return choose("message", "What should the message say?", choices, { purpose: CLARIFICATION });
    }
    case HTTP_REQUEST:
      return {
        kind: "configure_task",
        param: "request",
        text: "Set up the request that the skill sends, and try it out.",
        reference_id: "http_request",
        request_config: { method: "GET", url: "", headers: {}, body: "" },
        environment: { sources: [describeTrigger(workspace, subject)] },
      };
  }
  const provider = EXTERNAL_TASKS[task]?.customization.provider;
  if (!provider) return undefined;
  const accounts = credentials.filter((credential) => credential.provider === provider);
  return choose(
    "credential_id",
    `To use ${getAppName(provider)}, the skill needs access to your account.`,
    accounts.map(({ name }) => [name, name]),
    { kind: "pick_connection", provider },
  );
}

export const isNamedIn = (text: string, name: string): boolean =>
  new RegExp(`(?<![\\p{L}\\d])${escapeRegExp(name)}(?![\\p{L}\\d])`, "iu").test(text);

/**
 * Returns the message that a text has in quotation marks, or after "reply that" if nothing follows it. What follows may
 * be meant for the skill: "Reply that we're sorry. Ask for a photo."
 */
function readMessage(text: string): string | undefined {
  const [, quoted] = text.match(/["“]([^"”]+)["”]/) ?? [];
  if (quoted) return quoted;
  const [, reported] =
    text.match(/\b(?:reply|customer) that ((?:(?!\b(?:and|but|then)\b)[^.,;:!?()–—\n])+?)\W*$/i) ?? [];
  // To the customer, "their refund" is "your refund".
  return reported && `${upperFirst(reported.replace(/\btheir\b/gi, "your").replace(/\bthem\b/gi, "you"))}.`;
}

/** Returns the answer that a text has to a question. */
export function readAnswer({ options = [], purpose, target }: StepQuestion, text: string): unknown {
  if (purpose === CLARIFICATION) return readMessage(text);
  // In "tag the invoice as business", the invoice isn't the tag.
  const said = text.replace(/\btag\b.*?\bas\b/gis, "");
  const named = options.filter(({ label, names = [] }) => [label, ...names].some((name) => isNamedIn(said, name)));
  // Nor is "plant care" the tag "care".
  const values = named
    .filter(({ label }) => !named.some((other) => other.label !== label && isNamedIn(other.label, label)))
    .map(({ value }) => value);
  return target && values.length > 0 ? values : values[0];
}

/** What a step needs from its author. */
export interface StepDetail extends StepQuestion {
  /** The `taskReferenceName` of the step. */
  step: string;
  isMissing: boolean;
}

const isMissing = (value: unknown): boolean =>
  value === undefined || value === "" || (Array.isArray(value) && value.length === 0);

export const getStepDetails = (workspace: Workspace, { trigger, definition }: Workflow): StepDetail[] =>
  definition.tasks.flatMap(({ name, taskReferenceName: step, inputParameters }) => {
    const question = getQuestion(workspace, name, getSubject(trigger));
    return question ? { ...question, step, isMissing: isMissing(inputParameters?.params?.[question.param]) } : [];
  });
