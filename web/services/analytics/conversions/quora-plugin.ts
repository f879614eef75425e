/*
 * Connects the Quora pixel to the marketing hooks. Init loads it with the hashed e-mail, and
 * sign-up sends a single event without user data or ids. Both depend on a configured pixel id.
 */
import { configService } from "@/foundation/config/config.instance";
import { marketingTrackers } from "../trackers/trackers.instance";
import type { MarketingAttributionPlugin } from "./conversions.types";
import { getMarketingUser } from "./marketing-user";

/**
 * One of Quora's predefined event names, so it must be kept exactly as written.
 */
const SIGN_UP = "CompleteRegistration";

export const quoraPlugin: MarketingAttributionPlugin = {
  category: "MarketingAttribution",
  async onInit() {
    const provider = configService().getAnalyticsProvider("quora");
    if (!provider?.id) {
      console.info("Skipping Quora Analytics initialization - missing pixel id");
      return;
    }
    try {
      const { hashedEmail } = await getMarketingUser();
      await marketingTrackers().quora.initialize({ scriptUrl: provider.scriptUrl, pixelId: provider.id, hashedEmail });
    } catch (error) {
      // Also covers a failed read of the marketing user, in which case the pixel isn't loaded.
      console.warn("Failed to initialize Quora analytics", error);
    }
  },
  async onSignUp() {
    if (configService().getAnalyticsProvider("quora")?.id) marketingTrackers().quora.qp("track", SIGN_UP);
  },
};
