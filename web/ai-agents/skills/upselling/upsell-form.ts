/*
 * Converts the upselling settings between the service's nested shape and the flat values of the
 * form.
 */
import { z } from "zod";
import type { SalesSkillSettings, SalesSkillSettingsUpdate } from "@/services/upsell/skill-settings.instance";

/**
 * Gives "no discount" a key that the picker can select. It stands for null in the settings.
 */
export const NO_DISCOUNT = "no-discount";

export const upsellSchema = z.object({
  enabled: z.boolean(),
  /** "" for no store. */
  websiteUuid: z.string(),
  discountId: z.string(),
});
export type UpsellValues = z.infer<typeof upsellSchema>;

export const toUpsellValues = ({ status, goal }: SalesSkillSettings): UpsellValues => ({
  enabled: status === "active",
  websiteUuid: goal?.website_uuid ?? "",
  discountId: goal?.discount?.id ?? NO_DISCOUNT,
});

/**
 * Without a store the whole goal is null, so a discount id is dropped too. With one, NO_DISCOUNT
 * becomes a null discount_id.
 */
export const toSalesSettings = ({ enabled, websiteUuid, discountId }: UpsellValues): SalesSkillSettingsUpdate => ({
  status: enabled ? "active" : "inactive",
  goal: websiteUuid ? { website_uuid: websiteUuid, discount_id: discountId === NO_DISCOUNT ? null : discountId } : null,
});
