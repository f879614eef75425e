/*
 * Decides which marketing hooks run for a page load and runs them on all plugins side by side. A
 * visitor who isn't signed in gets only the anonymous init. A signed-in user gets the review
 * platforms, then the full init, then at most one arrival report, which is either a sign-up or a
 * sign-in depending on the age of the workspace. The plugins contain the platform details; session
 * storage remembers that the arrival was reported.
 */
import { configService } from "@/foundation/config/config.instance";
import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
import { StorageKeys } from "@/foundation/storage/json";
import { shouldTrackSignUpCompleted } from "../../onboarding/setup.instance";
import { marketingTrackers } from "../trackers/trackers.instance";
import { awinPlugin } from "./awin-plugin";
import type { MarketingAttributionPlugin, SignUpIds } from "./conversions.types";
import { facebookPlugin } from "./facebook-plugin";
import { googleAnalyticsPlugin } from "./google-analytics-plugin";
import { linkedInPlugin } from "./linkedin-plugin";
import { getMarketingUser } from "./marketing-user";
import { quoraPlugin } from "./quora-plugin";
import { redditPlugin } from "./reddit-plugin";

const PLUGINS: MarketingAttributionPlugin[] = [
  googleAnalyticsPlugin,
  facebookPlugin,
  linkedInPlugin,
  quoraPlugin,
  redditPlugin,
  awinPlugin,
];

/** A failure of one platform doesn't stop the others. */
async function runAll(run: (plugin: MarketingAttributionPlugin) => Promise<void> | undefined): Promise<void> {
  // A plugin without the hook returns undefined, which counts as fulfilled. The hooks must stay
  // async: a synchronous throw would escape from map before allSettled could catch it.
  const outcomes = await Promise.allSettled(PLUGINS.map(run));
  for (const outcome of outcomes) {
    if (outcome.status === "rejected") console.warn("A marketing tracker failed:", outcome.reason);
  }
}

/** Review platforms count sign-ups too, but need nothing else. */
function loadReviewPlatforms(): void {
  const { capterra, hubspot } = marketingTrackers();
  const ofCapterra = configService().getAnalyticsProvider("capterra");
  const ofHubSpot = configService().getAnalyticsProvider("hubspot");
  // Not awaited, so a slow review platform doesn't delay the other trackers.
  if (ofCapterra) void capterra.initialize({ ...ofCapterra, vid: ofCapterra.id, vkey: ofCapterra.key });
  if (ofHubSpot) hubspot.initialize(ofHubSpot);
}

function notifyReviewPlatforms(organizationId: string): void {
  const { capterra, g2 } = marketingTrackers();
  const ofG2 = configService().getAnalyticsProvider("g2");
  if (configService().getAnalyticsProvider("capterra")) capterra.pushEvent({ event: "signup" });
  // Needs its own catch because nothing awaits this promise.
  if (ofG2) g2.trackConversion({ ...ofG2, organizationId }).catch((error) => console.warn("G2 failed:", error));
}

const REPORTED_KEY = StorageKeys.ATTRIBUTION.REPORTED;

/** A sign-in that came through the accounts pages is reported once, as a sign-up when the workspace is new. */
async function reportArrival(): Promise<void> {
  // Session storage lasts as long as the tab, so a reload in the same tab doesn't report again.
  if (!shouldTrackSignUpCompleted() || sessionStorage.getItem(REPORTED_KEY)) return;
  // Set before the first await, so an overlapping call finds it. It also means that a failed
  // report isn't repeated in this session.
  sessionStorage.setItem(REPORTED_KEY, "1");
  const { organizationId, organizationCreatedAt } = await getMarketingUser();
  const age = Date.now() - Date.parse(organizationCreatedAt ?? "");
  // A workspace created 30 minutes ago is a sign-up, one created two hours ago a sign-in. The
  // negated comparison matters: a missing or invalid date makes the age NaN, which must count as a
  // sign-in.
  if (!(age < MS_PER_HOUR)) return runAll((plugin) => plugin.onSignIn?.());
  // Derived from the organization id and not random, so a repeated report carries the same ids and
  // can be deduplicated.
  const ids: SignUpIds = { eventId: `signup-${organizationId}`, businessEventId: `signup-business-${organizationId}` };
  notifyReviewPlatforms(organizationId);
  await runAll((plugin) => plugin.onSignUp?.(ids));
}

/** Loads the configured trackers and reports sign-ups and sign-ins to them. Never rejects. */
export async function startMarketing({ isSignedIn }: { isSignedIn: boolean }): Promise<void> {
  if (!configService().shouldEnableAnalytics()) return;
  if (!isSignedIn) return runAll((plugin) => plugin.onInitAnonymously?.());
  try {
    loadReviewPlatforms();
    // Must finish before the arrival is reported, since the events rely on the trackers and user
    // data set up here.
    await runAll((plugin) => plugin.onInit?.());
    await reportArrival();
  } catch (error) {
    console.warn("Failed to report the sign-in to marketing trackers:", error);
  }
}
