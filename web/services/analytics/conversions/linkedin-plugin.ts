/*
 * Connects the LinkedIn Insight tag to the marketing hooks. Init needs a partner id and passes on
 * the hashed e-mail; sign-up needs a conversion id and reports one or two conversions. The two ids
 * are checked separately, so one hook can be skipped while the other runs.
 */
import { configService } from "@/foundation/config/config.instance";
import { marketingTrackers } from "../trackers/trackers.instance";
import type { MarketingAttributionPlugin } from "./conversions.types";
import { getMarketingUser } from "./marketing-user";

export const linkedInPlugin: MarketingAttributionPlugin = {
  category: "MarketingAttribution",
  async onInit() {
    const provider = configService().getAnalyticsProvider("linkedin");
    if (!provider?.partnerId) {
      console.info("Skipping LinkedIn Analytics initialization - missing partner id");
      return;
    }
    try {
      const { linkedIn } = marketingTrackers();
      linkedIn.initialize(provider);
      // The tag is initialized before the user is read, so a failed account request loses only the
      // user data, not the tag.
      linkedIn.lintrk("setUserData", { email: (await getMarketingUser()).hashedEmail });
    } catch (error) {
      console.warn("Failed to initialize LinkedIn analytics:", error);
    }
  },
  // The ids offered by the hook are not used; LinkedIn conversions are identified by configured
  // ids.
  async onSignUp() {
    const provider = configService().getAnalyticsProvider("linkedin");
    if (!provider?.conversionId) {
      console.info("Missing LinkedIn conversion ID");
      return;
    }
    const { lintrk } = marketingTrackers().linkedIn;
    const { userType } = await getMarketingUser();
    lintrk("track", { conversion_id: provider.conversionId });
    console.info("LinkedIn Analytics SignUp event sent");
    // The business conversion comes on top of the general one and is optional in the
    // configuration.
    if (userType === "business" && provider.businessUserConversionId) {
      lintrk("track", { conversion_id: provider.businessUserConversionId });
    }
  },
};
