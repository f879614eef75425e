import { pickBy } from "es-toolkit";
import { z } from "zod";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import type { SpecificationItem } from "@/services/workflows/workflows-api.types";
import { wire } from "../../core/endpoint";
import { platformApi } from "../../services/platform";
import { CATALOGUE } from "./catalogue";

const HIDDEN_KEYS: string[] = [FernholtActionKey.SummarizeTicket];

export const endpoints = [
  platformApi.get("/workflows/api/specification/items", {
    query: z.object({ kind: z.string(), provider: z.string(), includeHidden: z.stringbool() }).partial(),
    response: wire<Partial<Record<string, SpecificationItem>>>(),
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
