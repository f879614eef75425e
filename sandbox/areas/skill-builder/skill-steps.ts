import { ChatActionKey as ChatAction } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey as TicketAction } from "@/services/workflows/fernholt-action-key";
import type { Fields } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { type SkillSubject, splitCondition } from "../workflows/condition";
import { EXTERNAL_TASKS, HTTP_REQUEST } from "./external-tasks";
import { getQuestion, isNamedIn, readAnswer, type StepQuestion } from "./step-questions";

/*
 * A text asks for steps clause by clause: "Tag the ticket as refund, and tell the customer" asks for two. An application
 * that the clause names decides on the step, or else its first word that is known. What the step needs is read in the
 * clause, too, and asked for if it isn't there.
 */

/** A step of the skill. One with a question waits for the user. */
export interface PlannedStep {
  /** The task's key in the catalogue. A skill has each task once. */
  task: string;
  params: Fields;
  question?: StepQuestion & { interaction_id: string };
  /** The user didn't answer: the skill needs to be completed in the creator. */
  isSkipped?: boolean;
}

interface Action {
  /** The words for it in the examples that the screens offer. What has none is chosen from the menu. */
  words?: string;
  ticket?: string;
  chat?: string;
}

const ACTIONS: Action[] = [
  { words: "tag", ticket: TicketAction.AddTags, chat: ChatAction.AddTag },
  {
    words: "reply write tell say send ask offer thank apologize recommend suggest",
    ticket: TicketAction.SendMessage,
    chat: ChatAction.SendMessage,
  },
  { words: "assign transfer hand", ticket: TicketAction.SetAssignment, chat: ChatAction.TransferChat },
  { words: "solve close", ticket: TicketAction.SetTicketStatus, chat: ChatAction.CloseChat },
  { words: "create", ticket: TicketAction.CreateTicket, chat: TicketAction.CreateTicket },
  { words: "urgent priority", ticket: TicketAction.SetTicketPriority },
  { words: "summarize summary", ticket: TicketAction.SummarizeTicket },
  { words: "spam", ticket: TicketAction.MoveTicketToSpam, chat: ChatAction.AddTag },
  { ticket: TicketAction.SendFollowUp, chat: ChatAction.SendMessage },
  { ticket: TicketAction.RemoveTags },
  { ticket: TicketAction.AddFollowers },
  { ticket: TicketAction.RemoveFollowers },
  { ticket: TicketAction.SetCustomField },
  // "Remove the tag", "Don't close it": the builder asks, and never does the opposite.
  { words: "remove don" },
];

/** What a clause names decides before its words: "Tell them in Slack" writes to no customer. */
const PLACES = Object.values(EXTERNAL_TASKS).flatMap(({ name: task, customization: { provider } }) =>
  (task === HTTP_REQUEST ? ["own system", "HTTP", "API"] : [provider]).map((name) => ({ name, task })),
);

/** Returns the task that a clause asks for, or `last` if it only says more about that one. */
function findTask(clause: string, subject: SkillSubject, last?: string): string | undefined {
  const place = PLACES.find(({ name }) => isNamedIn(clause, name));
  if (place) return place.task;
  // An action from the menu stands in the text as its key.
  for (const word of clause.match(/\w+/g) ?? []) {
    const action = ACTIONS.find(
      ({ words = "", ticket, chat }) => [ticket, chat].includes(word) || words.split(" ").includes(word.toLowerCase()),
    );
    if (action) return action[subject];
  }
  return last;
}

const JOINT = String.raw`(?:[,;.]|\b(?:and|then|with a)\b|\$\{action:)`;
/** What stands in quotation marks is a message or a name, and no clause begins there. */
const CLAUSE = new RegExp(`${JOINT}?(?:["“][^"”]*["”]|(?!${JOINT}).)+`, "gis");

/** Asks what a step needs, unless the text says it. */
export function planStep(workspace: Workspace, task: string, subject: SkillSubject, text = ""): PlannedStep {
  const question = getQuestion(workspace, task, subject);
  if (!question) return { task, params: {} };
  const answer = readAnswer(question, text);
  if (answer !== undefined) return { task, params: { [question.param]: answer } };
  return { task, params: {}, question: { ...question, interaction_id: crypto.randomUUID() } };
}

/** Returns the steps that a text asks for. */
export function planSteps(workspace: Workspace, subject: SkillSubject, text: string): PlannedStep[] {
  const said = new Map<string, string>();
  let task: string | undefined;
  const { actions } = splitCondition(text.replace(/\$\{trigger:\w+\}/g, ""));
  for (const clause of actions.match(CLAUSE) ?? []) {
    task = findTask(clause, subject, task);
    if (task) said.set(task, `${said.get(task) ?? ""}${clause}`);
  }
  return [...said].map(([task, about]) => planStep(workspace, task, subject, about));
}
