import { merge } from "es-toolkit";
import { z } from "zod";
import type { ProductSourceRecord } from "@/services/configuration/product-source.instance";
import type { LegacyProducts } from "@/services/onboarding/legacy-products.instance";
import type { ProductTours } from "@/services/onboarding/onboarding.types";
import { wire } from "../../core/endpoint";
import { anyObject, type Fields } from "../../core/schemas";
import { configurationAction } from "../../services/quintaro";
import { ruxoApi } from "../../services/ruxo";
import type { ProductUpdates } from "./onboarding.state";

const RECORD_CHANGES = {
  progress: z
    .looseObject({
      setup_completed: z.boolean(),
      setup_owner_completed: z.boolean(),
      checklist_steps: anyObject,
      checklist_milestones: anyObject,
      checklist_completed: z.boolean(),
    })
    .partial(),
  configuration: z.looseObject({ intent: z.string(), channels: z.record(z.string(), z.boolean()) }).partial(),
};

export const endpoints = [
  ruxoApi.get("/ruxa-onboarding/api/legacy-products", {
    response: wire<LegacyProducts>(),
    handle: ({ workspace: { onboarding, organization } }) =>
      onboarding.legacyProducts ?? { legacy_products: [], created_at: organization.created_at ?? "" },
  }),

  ...(["progress", "configuration"] as const).flatMap((record) => [
    ruxoApi.get(`/ruxa-onboarding/api/${record}`, {
      response: wire<Fields>(),
      handle: ({ workspace }) => workspace.onboarding[record],
    }),
    ruxoApi.post(`/ruxa-onboarding/api/${record}`, {
      body: RECORD_CHANGES[record] as z.ZodType<Fields>,
      response: wire<Fields>(),
      handle: ({ workspace, body }) => Object.assign(workspace.onboarding[record], body),
    }),
  ]),

  ruxoApi.get("/ruxa-onboarding/api/tours", {
    response: wire<ProductTours>(),
    handle: ({ workspace, account }) => workspace.onboarding.tours[account.account_id] ?? { product_tours: {} },
  }),
  ruxoApi.post("/ruxa-onboarding/api/tours", {
    body: z.object({
      product_tours: z.partialRecord(
        z.enum(["qualification_details", "sample_chat", "migrated_inbox"]),
        z.object({ completed: z.boolean(), skipped: z.boolean() }).partial(),
      ),
    }),
    response: wire<ProductTours>(),
    handle({ workspace: { onboarding }, account, body }) {
      const record = merge(onboarding.tours[account.account_id] ?? { product_tours: {} }, body);
      onboarding.tours[account.account_id] = record;
      return record;
    },
  }),

  ruxoApi.get("/v1/product-updates", {
    response: wire<ProductUpdates>(),
    handle: ({ workspace }) => workspace.productUpdates,
  }),

  configurationAction("get_product_source", {
    response: wire<ProductSourceRecord>(),
    handle: ({ workspace }) => workspace.productSource,
  }),
];
