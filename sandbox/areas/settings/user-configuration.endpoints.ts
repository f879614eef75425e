/*
 * Stores settings by person, and lists for an account its own entries plus those that others
 * share. Key and creator together identify an entry, so a write replaces the writer's own and
 * leaves another person's under the same key alone.
 */
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import type { StoreRecord } from "@/services/user-configuration/store.types";
import { wire } from "../../core/endpoint";
import { ruxoApi } from "../../services/ruxo";

const PATH = "/user-app-configuration/v1/store";
/**
 * Limits the length of the JSON text, in which a string's quotes count too: 99,998 plain letters
 * just fit.
 */
const MAX_VALUE_SIZE = 100_000;

export const endpoints = [
  ruxoApi.get(PATH, {
    response: wire<StoreRecord>(),
    handle({ workspace, account }) {
      const values = workspace.userConfiguration
        .filter(({ creatorId, isShared }) => isShared || creatorId === account.account_id)
        .map(({ keyId, value, creatorId }) => ({
          key_id: keyId,
          // The page makes a key's id by prefixing its name with the environment.
          key_name: keyId.replace(/^(labs|staging|production)-/, ""),
          value_type: typeof value === "boolean" ? ("boolean" as const) : ("json" as const),
          value,
          creator_id: creatorId,
        }));
      return { data: [{ client_id: config.auth.clientId, values }] };
    },
  }),

  ruxoApi.put(`${PATH}/:keyId`, {
    body: z.object({
      value: z.json().refine((value) => JSON.stringify(value).length <= MAX_VALUE_SIZE, "is too large"),
      shared: z.boolean().default(false),
    }),
    handle({ workspace, account: { account_id: creatorId }, params: { keyId }, body, c }) {
      // The old entry is dropped before the new one is appended. As `shared` defaults to false,
      // writing a shared setting without it makes it private again.
      workspace.userConfiguration = [
        ...workspace.userConfiguration.filter((entry) => entry.keyId !== keyId || entry.creatorId !== creatorId),
        { keyId, value: body.value, creatorId, isShared: body.shared },
      ];
      return c.text("OK");
    },
  }),
];
