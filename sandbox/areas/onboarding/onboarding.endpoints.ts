/*
 * Reads and records how far a business has come with its setup. Progress, configuration and legacy
 * products belong to the workspace, whereas product tours are kept per account. Clients post only
 * what changed, and the handlers combine it with the stored record and return the result. Progress
 * and tours are merged deeply, the configuration only at its top level.
 */
import { difference, merge } from "es-toolkit";
import { z } from "zod";
import type { ProductSourceRecord } from "@/services/configuration/product-source.instance";
import { GET_STARTED_STEPS, MIGRATED_STEPS } from "@/services/onboarding/checklist-step-keys";
import type {
  LegacyProducts,
  OnboardingConfiguration,
  OnboardingProgress,
  ProductTours,
} from "@/services/onboarding/onboarding.types";
import { wire } from "../../core/endpoint";
import { ServiceError } from "../../core/service-error";
import { configurationAction } from "../../services/quintaro";
import { ruxoApi } from "../../services/ruxo";
import type { ProductUpdates } from "./onboarding.state";

/**
 * The step names a client may record, for new and for migrated businesses alike.
 */
const STEPS: readonly string[] = [...GET_STARTED_STEPS, ...MIGRATED_STEPS];

/**
 * Everything is optional, so a client can report a single step. Milestones can only be completed,
 * while steps can also be skipped.
 */
const progressChanges = z
  .object({
    setup_completed: z.boolean(),
    setup_owner_completed: z.boolean(),
    checklist_steps: z.record(z.string(), z.enum(["completed", "skipped"])),
    checklist_milestones: z.record(z.string(), z.literal("completed")),
    checklist_completed: z.boolean(),
    sample_chat: z.object({ id: z.string().nullable(), closed_by_agent: z.boolean() }),
  })
  .partial();

const configurationChanges = z
  .object({ intent: z.enum(["sales", "leads", "support"]), channels: z.record(z.string(), z.boolean()) })
  .partial();

export const endpoints = [
  ruxoApi.get("/ruxa-onboarding/api/legacy-products", {
    response: wire<LegacyProducts>(),
    // A business that never migrated gets an empty list, dated by its organization's creation.
    handle: ({ workspace: { onboarding, organization } }) =>
      onboarding.legacyProducts ?? { legacy_products: [], created_at: organization.created_at ?? "" },
  }),

  ruxoApi.get("/ruxa-onboarding/api/progress", {
    response: wire<OnboardingProgress>(),
    handle: ({ workspace }) => workspace.onboarding.progress,
  }),
  ruxoApi.post("/ruxa-onboarding/api/progress", {
    body: progressChanges,
    response: wire<OnboardingProgress>(),
    handle({ workspace, body }) {
      // The schema accepts any string as a step name, so unknown ones are caught here, before the
      // merge. One wrong name rejects the whole request, and the error lists the names at fault.
      const invalidSteps = difference(Object.keys(body.checklist_steps ?? {}), STEPS);
      if (invalidSteps.length > 0)
        throw new ServiceError("validation", "invalid step names", { data: { invalidSteps } });
      // `merge` changes the stored progress itself and goes into nested records: with step a
      // stored as completed, posting b as skipped keeps both. A step can change its state this way
      // but can't be taken out.
      return merge(workspace.onboarding.progress, body);
    },
  }),

  ruxoApi.get("/ruxa-onboarding/api/configuration", {
    response: wire<OnboardingConfiguration>(),
    handle: ({ workspace }) => workspace.onboarding.configuration,
  }),
  ruxoApi.post("/ruxa-onboarding/api/configuration", {
    body: configurationChanges,
    response: wire<OnboardingConfiguration>(),
    // Unlike progress, nested values are replaced whole: with quintaro and email stored, posting
    // channels with only email leaves only email. Clients must send every channel they want kept.
    handle: ({ workspace, body }) => Object.assign(workspace.onboarding.configuration, body),
  }),

  ruxoApi.get("/ruxa-onboarding/api/tours", {
    response: wire<ProductTours>(),
    // An account without a record gets an empty one, which isn't stored by reading.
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
      // On an account's first post the merge fills a fresh object, which would be lost without
      // this line; later it is the stored one again.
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
