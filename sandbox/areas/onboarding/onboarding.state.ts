/*
 * Builds the onboarding part of a sample workspace: progress, configuration, tours, the product
 * source and the product news. Two options shape it. `isNew` gives a business that hasn't set
 * anything up, and `movedHoursAgo` one that migrated from a legacy product; without either, setup
 * and checklist are complete. The endpoints later change these records in place, so each sample
 * needs objects of its own.
 */
import { config } from "@/foundation/config/sandbox.json";
import { Product } from "@/services/accounts/products/products";
import type { ProductSourceRecord } from "@/services/configuration/product-source.instance";
import { GET_STARTED_STEPS } from "@/services/onboarding/checklist-step-keys";
import type {
  LegacyProducts,
  OnboardingConfiguration,
  OnboardingProgress,
  ProductTours,
} from "@/services/onboarding/onboarding.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo } from "../../core/workspace";

export interface ProductUpdates {
  updates: { id: string; title: string; url: string; publishedAt: string }[];
  allUpdatesUrl: string;
}

interface OnboardingData {
  onboarding: {
    progress: OnboardingProgress;
    configuration: OnboardingConfiguration;
    /** By account id. */
    tours: Record<string, ProductTours>;
    /** Only for a business that migrated to this application. */
    legacyProducts?: LegacyProducts;
  };
  productSource: ProductSourceRecord;
  productUpdates: ProductUpdates;
}

declare module "../../core/workspace" {
  interface Workspace extends OnboardingData {}
}

/**
 * Marks each get-started step as completed. The sample takes a copy, because posted progress is
 * merged into the stored object and would otherwise change this constant for later samples.
 */
const ALL_STEPS: OnboardingProgress["checklist_steps"] = Object.fromEntries(
  GET_STARTED_STEPS.map((step) => [step, "completed"]),
);

const ALL_MILESTONES: OnboardingProgress["checklist_milestones"] = {
  channel_live: "completed",
  first_goal: "completed",
};

/** Whoever comes from a legacy product has only the address of its site. */
function createProductSource(source: string): ProductSourceRecord {
  // Looking the name up in a map finds only configured products; plain indexing would also hit
  // inherited names such as "constructor".
  const domain = new Map(Object.entries(config.productSites)).get(source);
  if (domain) return { source_id: "", source_url: `https://${domain}/` };
  // Any other source keeps its id and gets the shop's address; without a source the address stays
  // blank too.
  return { source_id: source, source_url: source && "https://birchandbloom.example" };
}

const createProductUpdates = (): ProductUpdates => {
  // The help centre's address has a placeholder for the frame's origin, filled here with the
  // sandbox's scheme.
  const allUpdatesUrl = `${config.web.helpCenter.replace("{frameOrigin}", "sandbox:")}updates`;
  // The title also makes the id and the address: "Faster chat search" ends in
  // "/faster-chat-search". Two updates therefore shouldn't share a title.
  const update = (title: string, days: number) => ({
    id: idFrom(title),
    title,
    url: `${allUpdatesUrl}/${title.toLowerCase().replaceAll(" ", "-")}`,
    publishedAt: daysAgo(days),
  });
  return {
    updates: [update("Summaries in your language", 3), update("Faster chat search", 17), update("Tags by team", 41)],
    allUpdatesUrl,
  };
};

export const state: AreaState<OnboardingData> = {
  // `movedHoursAgo` is compared with undefined, so 0, a move just now, counts as migrated. Such a
  // business has its setup completed but its checklist empty; 48 hours put the migration 2 days
  // back. `source` only matters for a new business, as others come from "website".
  createSample: ({ isNew = false, source = "", movedHoursAgo }) => ({
    onboarding: {
      progress: {
        setup_completed: !isNew,
        setup_owner_completed: !isNew,
        checklist_milestones: isNew ? {} : { ...ALL_MILESTONES },
        // A migrated business has a checklist too.
        ...(isNew || movedHoursAgo !== undefined
          ? { checklist_steps: {}, checklist_completed: false }
          : { checklist_steps: { ...ALL_STEPS }, checklist_completed: true }),
        sample_chat: isNew ? undefined : { id: idFrom("sample chat"), closed_by_agent: true },
      },
      configuration: isNew ? {} : { intent: "support", channels: { quintaro: true, email: true } },
      tours: {},
      legacyProducts:
        movedHoursAgo === undefined
          ? undefined
          : { legacy_products: [Product.Quintaro], created_at: daysAgo(movedHoursAgo / 24) },
    },
    productSource: createProductSource(isNew ? source : "website"),
    productUpdates: createProductUpdates(),
  }),
};
