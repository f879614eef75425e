/*
 * Connects the Facebook pixel to the marketing hooks. Init loads the script with the hashed e-mail
 * and the organization id, then sends a page view; sign-up sends one or two custom events. Both
 * hooks do nothing unless a provider id is configured.
 */
import { configService } from "@/foundation/config/config.instance";
import { marketingTrackers } from "../trackers/trackers.instance";
import type { MarketingAttributionPlugin } from "./conversions.types";
import { getMarketingUser } from "./marketing-user";

const SIGN_UP = "SignUp";
const BUSINESS_SIGN_UP = "SignUpBusiness";

/**
 * onInit handles its own errors, while a rejection in onSignUp is left to runAll.
 */
export const facebookPlugin: MarketingAttributionPlugin = {
  category: "MarketingAttribution",
  async onInit() {
    const provider = configService().getAnalyticsProvider("facebook");
    if (!provider?.id) {
      console.info("Skipping Facebook Analytics initialization - missing provider id");
      return;
    }
    try {
      const { hashedEmail, organizationId } = await getMarketingUser();
      const { facebook } = marketingTrackers();
      const { isInitialized } = await facebook.initialize({
        scriptUrl: provider.scriptUrl,
        appId: provider.id,
        hashedEmail,
        externalId: organizationId,
      });
      if (!isInitialized) console.warn("Facebook Analytics initialization failed");
      facebook.fbq("track", "PageView");
    } catch (error) {
      console.warn("Facebook Analytics initialization failed", error);
    }
  },
  async onSignUp({ eventId, businessEventId }) {
    if (!configService().getAnalyticsProvider("facebook")?.id) return;
    const { fbq } = marketingTrackers().facebook;
    const { userType } = await getMarketingUser();
    // trackCustom is needed because SignUp isn't one of the pixel's standard event names.
    fbq("trackCustom", SIGN_UP, {}, { eventID: eventId });
    // A business user triggers both events. Each has its own id, so that deduplication cannot
    // merge the two.
    if (userType === "business") fbq("trackCustom", BUSINESS_SIGN_UP, {}, { eventID: businessEventId });
    console.info("Facebook Analytics SignUp event sent");
  },
};
