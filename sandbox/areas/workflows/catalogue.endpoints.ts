/*
 * Answers with the part of the catalogue that fits the query. Kind, provider and visibility must
 * all agree for an item to stay.
 */
import { pickBy } from "es-toolkit";
import { z } from "zod";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import type { SpecificationItem } from "@/services/workflows/workflows-api.types";
import { wire } from "../../core/endpoint";
import { platformApi } from "../../services/platform";
import { CATALOGUE } from "./catalogue";

/**
 * These are keys of the catalogue, not the names inside its items.
 */
const HIDDEN_KEYS: string[] = [
  FernholtActionKey.SummarizeTicket,
  // These do nothing that anybody would notice.
  FernholtActionKey.FindTicket,
  FernholtActionKey.ListTickets,
  FernholtActionKey.UpdateTicket,
  // Nobody writes in these applications here, so they would never start a skill.
  WorkflowTriggerKey.ContactCreated,
  WorkflowTriggerKey.MessagePosted,
];

export const endpoints = [
  platformApi.get("/workflows/api/specification/items", {
    query: z.object({ kind: z.string(), provider: z.string(), includeHidden: z.stringbool() }).partial(),
    response: wire<Partial<Record<string, SpecificationItem>>>(),
    // A filter that is left out falls back to the item's own value and so always fits. Hidden
    // items appear only if includeHidden is parsed as true; leaving it out or sending false hides
    // them.
    handle: ({ query }) =>
      pickBy(
        CATALOGUE,
        ({ kind, customization: { provider } }, key) =>
          kind === (query.kind ?? kind) &&
          provider === (query.provider ?? provider) &&
          (query.includeHidden === true || !HIDDEN_KEYS.includes(key)),
      ),
  }),
];
