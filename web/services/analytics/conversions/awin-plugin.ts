/*
 * Connects Awin to the marketing hooks. The tag is loaded on init only while a sign-up is still to
 * be reported, and onSignUp hands over a zero-value sale, then initializes the tag again to learn
 * whether it is available. If that returns an error, the same sale goes out through a fallback
 * pixel instead.
 */
import { configService } from "@/foundation/config/config.instance";
import { logError } from "@/foundation/observability/log-error";
import { shouldTrackSignUpCompleted } from "../../onboarding/setup.instance";
import type { AwinSale } from "../trackers/awin";
import { marketingTrackers } from "../trackers/trackers.instance";
import type { MarketingAttributionPlugin } from "./conversions.types";

/** A sign-up has no price; only the conversion itself is reported. */
const buildSale = (eventId: string): AwinSale => ({
  amount: "0.00",
  channel: "aw",
  parts: "DEFAULT:0.00",
  orderRef: eventId,
  currency: "USD",
  voucher: "",
  test: configService().isProduction() ? "0" : "1",
});

export const awinPlugin: MarketingAttributionPlugin = {
  category: "MarketingAttribution",
  async onInit() {
    const provider = configService().getAnalyticsProvider("awin");
    if (!provider || !shouldTrackSignUpCompleted()) return;
    const { error } = await marketingTrackers().awin.initialize(provider);
    if (error) console.warn("Failed to initialize Awin MasterTag:", error);
  },
  async onSignUp({ eventId }) {
    const provider = configService().getAnalyticsProvider("awin");
    if (!provider) return;
    const { awin } = marketingTrackers();
    // The event id becomes the order reference, so both delivery routes carry the same one.
    const sale = buildSale(eventId);
    try {
      awin.trackSale(sale);
    } catch (error) {
      logError("Failed to track the Awin sale:", error);
      // Rethrown so that the steps below don't run; runAll turns the rejection into a warning.
      throw error;
    }
    const { error } = await awin.initialize(provider);
    // initialize reports failure in its result, so this check, not a catch, selects the fallback.
    if (!error) {
      console.info("Awin conversion sent");
      return;
    }
    try {
      await awin.sendFallbackPixel(provider.advertiserId, sale, provider.pixelUrl);
      console.info("Awin fallback pixel sent");
    } catch (failure) {
      // Nothing is left to try after the pixel, so its failure ends in a warning.
      console.warn("Failed to send Awin fallback pixel", failure);
    }
  },
};
