/*
 * Builds the catalogue of triggers and tasks when the module loads. The tables give each member of
 * the key enums its texts, and two functions turn them into items stored under the enum's value.
 * The parts are then merged with the external tasks, and for equal keys the later part wins.
 */
import { ChatActionKey, WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { type SpecificationItem, WorkflowApp } from "@/services/workflows/workflows-api.types";
import { EXTERNAL_TASKS } from "../skill-builder/external-tasks";

/**
 * The record type demands a text for every member, so a new action does not compile until it is
 * named here.
 */
const TICKET_TASK_NAMES: Record<keyof typeof FernholtActionKey, string> = {
  AddFollowers: "Add followers",
  AddTags: "Add tags",
  CreateTicket: "Create ticket",
  FindTicket: "Find ticket",
  ListTickets: "List tickets",
  MoveTicketToSpam: "Move to spam",
  RemoveFollowers: "Remove followers",
  RemoveTags: "Remove tags",
  SendFollowUp: "Send follow-up",
  SendMessage: "Send message",
  SetAssignment: "Assign ticket",
  SetCustomField: "Set ticket field",
  SetTicketPriority: "Set priority",
  SetTicketStatus: "Set status",
  SummarizeTicket: "Summarize ticket",
  UpdateTicket: "Update ticket",
};

const CHAT_TASK_NAMES: Record<keyof typeof ChatActionKey, string> = {
  SendMessage: "Send message",
  AddTag: "Add tag",
  TransferChat: "Transfer chat",
  CloseChat: "Close chat",
};

function createTasks<Name extends string>(
  keys: Record<Name, string>,
  displayNames: Record<Name, string>,
  provider: WorkflowApp,
): Record<string, SpecificationItem> {
  // Object.keys is typed as plain strings, hence the cast. The enum must have string values, since
  // a numeric one would also list its numbers as names.
  const names = Object.keys(keys) as Name[];
  return Object.fromEntries(
    names.map((name) => [
      keys[name],
      { name, kind: "task", customization: { displayName: displayNames[name], provider } },
    ]),
  );
}

/**
 * The tables of triggers below use these while the module loads, so they have to be defined first.
 */
const { Fernholt, Quintaro, Ruxo, Shopify, HubSpot, Slack } = WorkflowApp;

/**
 * Each entry gives the application, the display name and the description, in that order. The two
 * texts are both strings, so the compiler would not notice if they were swapped.
 */
const TRIGGERS: Record<keyof typeof WorkflowTriggerKey, [WorkflowApp, displayName: string, description: string]> = {
  ChatStarted: [Quintaro, "Chat started", "A customer has started a chat."],
  ChatEnded: [Quintaro, "Chat ended", "The customer or a teammate has left."],
  ChatRated: [Quintaro, "Chat rated", "A customer has rated a chat."],
  TicketCreated: [Fernholt, "Ticket created", "A new ticket has come in."],
  TicketSolved: [Fernholt, "Ticket solved", "A ticket got the status solved."],
  Schedule: [Ruxo, "Schedule", "Runs at the times that you set."],
  OrderPlaced: [Shopify, "Order placed", "A customer has placed an order."],
  LeadQualified: [Ruxo, "Lead qualified", "A lead has become a qualified lead."],
  ContactCreated: [HubSpot, "Contact created", "There is a new contact."],
  MessagePosted: [Slack, "Message posted", "Somebody has written in a channel."],
};

/**
 * Needs the table above to be filled already, as the catalogue calls this while the module loads.
 */
function createTriggers(): Record<string, SpecificationItem> {
  const names = Object.keys(TRIGGERS) as (keyof typeof TRIGGERS)[];
  return Object.fromEntries(
    names.map((name) => {
      // OrderPlaced, for example, is stored under the enum's value for it, with OrderPlaced as its
      // name and Shopify as its provider. Unlike the tasks created above, triggers also carry a
      // description.
      const [provider, displayName, description] = TRIGGERS[name];
      return [
        WorkflowTriggerKey[name],
        { name, kind: "trigger", customization: { displayName, description, provider } },
      ];
    }),
  );
}

/** The triggers and tasks that skills are made of. */
export const CATALOGUE: Record<string, SpecificationItem> = {
  ...createTriggers(),
  ...createTasks(FernholtActionKey, TICKET_TASK_NAMES, Fernholt),
  ...createTasks(ChatActionKey, CHAT_TASK_NAMES, Quintaro),
  ...EXTERNAL_TASKS,
};
