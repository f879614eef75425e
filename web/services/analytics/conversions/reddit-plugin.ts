/*
 * Connects the Reddit pixel to the marketing hooks. Init passes the whole provider configuration
 * plus the hashed e-mail and organization id, and sign-up sends one event. Both hooks require a
 * provider id and turn their own failures into warnings.
 */
import { configService } from "@/foundation/config/config.instance";
import { marketingTrackers } from "../trackers/trackers.instance";
import type { MarketingAttributionPlugin } from "./conversions.types";
import { getMarketingUser } from "./marketing-user";

export const redditPlugin: MarketingAttributionPlugin = {
  category: "MarketingAttribution",
  async onInit() {
    const provider = configService().getAnalyticsProvider("reddit");
    if (!provider?.id) {
      console.info("Skipping Reddit Analytics initialization - missing provider id");
      return;
    }
    try {
      const { hashedEmail, organizationId } = await getMarketingUser();
      await marketingTrackers().reddit.initialize({ ...provider, hashedEmail, externalId: organizationId });
    } catch (error) {
      console.warn("Failed to initialize Reddit Analytics", error);
    }
  },
  async onSignUp() {
    if (!configService().getAnalyticsProvider("reddit")?.id) return;
    try {
      const { organizationId } = await getMarketingUser();
      // Uses the same external id as init, the organization id, so both refer to the same user.
      // Business sign-ups get no separate event.
      marketingTrackers().reddit.rdt("track", "SignUp", { externalId: organizationId });
    } catch (error) {
      console.warn("Failed to send the Reddit SignUp event", error);
    }
  },
};
