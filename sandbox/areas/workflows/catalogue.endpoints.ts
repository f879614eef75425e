import { pickBy } from "es-toolkit";
import { z } from "zod";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { type SpecificationItem, WorkflowApp } from "@/services/workflows/workflows-api.types";
import { wire } from "../../core/endpoint";
import { platformApi } from "../../services/platform";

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

const ITEMS: Record<string, SpecificationItem> = Object.fromEntries(
  (Object.keys(DISPLAY_NAMES) as (keyof typeof DISPLAY_NAMES)[]).map((name) => [
    FernholtActionKey[name],
    { name, kind: "task", customization: { displayName: DISPLAY_NAMES[name], provider: WorkflowApp.Fernholt } },
  ]),
);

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
