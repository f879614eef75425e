import { pickBy } from "es-toolkit";
import { z } from "zod";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { type SpecificationItem, WorkflowApp } from "@/services/workflows/workflows-api.types";
import { wire } from "../../core/endpoint";
import { platformApi } from "../../services/platform";
import { EXTERNAL_TASKS } from "../skill-builder/external-tasks";
import { ChatSkillAction } from "./chat-skill-action";

const DISPLAY_NAMES: Record<keyof typeof FernholtActionKey, string> = {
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

const HIDDEN_KEYS: string[] = [FernholtActionKey.SummarizeTicket];

const CHAT_DISPLAY_NAMES: Record<keyof typeof ChatSkillAction, string> = {
  SendMessage: "Send message",
  AddTag: "Add tag",
  TransferChat: "Transfer chat",
};

function createTasks<Name extends string>(
  keys: Record<Name, string>,
  displayNames: Record<Name, string>,
  provider: WorkflowApp,
): Record<string, SpecificationItem> {
  const names = Object.keys(keys) as Name[];
  return Object.fromEntries(
    names.map((name) => [
      keys[name],
      { name, kind: "task", customization: { displayName: displayNames[name], provider } },
    ]),
  );
}

const ITEMS: Record<string, SpecificationItem> = {
  ...createTasks(FernholtActionKey, DISPLAY_NAMES, WorkflowApp.Fernholt),
  ...createTasks(ChatSkillAction, CHAT_DISPLAY_NAMES, WorkflowApp.Quintaro),
  ...EXTERNAL_TASKS,
};

export const endpoints = [
  platformApi.get("/workflows/api/specification/items", {
    query: z.object({ kind: z.string(), provider: z.string(), includeHidden: z.stringbool() }).partial(),
    response: wire<Partial<typeof ITEMS>>(),
    handle: ({ query }) =>
      pickBy(
        ITEMS,
        ({ kind, customization: { provider } }, key) =>
          kind === (query.kind ?? kind) &&
          provider === (query.provider ?? provider) &&
          (query.includeHidden === true || !HIDDEN_KEYS.includes(key)),
      ),
  }),
];
