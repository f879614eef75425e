/*
 * Connects Google's gtag to the marketing hooks, for anonymous visitors as well as signed-in
 * users. Anonymous visits load only the ZideVaz tag; signed-in ones prefer the main tag with a
 * server container and add the ZideVaz tag to it. Sign-up and sign-in events share one payload
 * builder and are preceded by user properties. Settings come from googleAnalyticsSettings, where
 * an unset value is an empty string.
 */
import { newRequestId } from "@/foundation/async/request-id";
import { Product } from "../../accounts/products/products";
import { readAttribution } from "../attribution/attribution-store";
import { getOwnDomains } from "../attribution/own-domains";
import { marketingTrackers } from "../trackers/trackers.instance";
import type { MarketingAttributionPlugin } from "./conversions.types";
import { googleAnalyticsSettings } from "./google-analytics-settings";
import { getMarketingUser } from "./marketing-user";

type MarketingUser = Awaited<ReturnType<typeof getMarketingUser>>;

/** Only the set-up is reported as a page view; views inside the application are irrelevant to advertisers. */
const PAGE_VIEW_PATH = "/onboarding/setup";

/**
 * Fields common to sign-ups and sign-ins. An e-mail that could not be hashed is sent as an empty
 * string, and event_time is in whole seconds, not milliseconds.
 */
const buildEvent = ({ hashedEmail, organizationId }: MarketingUser, eventId: string) => ({
  em: hashedEmail ?? "",
  user_id: organizationId,
  product: Product.ZideVaz,
  first_party_collection: "true",
  action_source: "website",
  event_id: eventId,
  event_time: Math.floor(Date.now() / 1000),
});

export const buildGoogleSignUpEvent = (user: MarketingUser, partnerId: string, eventId: string) => ({
  ...buildEvent(user, eventId),
  partner_id: partnerId,
  license_created_at: user.organizationCreatedAt,
});

/**
 * A sign-in has no stable id to deduplicate by, so each call makes a new one.
 */
export const buildGoogleSignInEvent = (user: MarketingUser) => buildEvent(user, newRequestId());

export const googleAnalyticsPlugin: MarketingAttributionPlugin = {
  category: "MarketingAttribution",
  async onInitAnonymously() {
    const { scriptUrl, zideVazTagId, cookieDomain, cookiePrefix, cookieFlags } = googleAnalyticsSettings();
    const cookies = { cookieDomain, cookiePrefix, cookieFlags };
    const { google } = marketingTrackers();
    // Neither user data nor a server container is passed here, as nobody is signed in yet.
    const { isInitialized, error } = await google.initialize({ scriptUrl, tagId: zideVazTagId, ...cookies });
    if (error) console.warn("Failed to initialize Google Analytics anonymously");
    else if (!isInitialized) {
      console.info("Skipping Google Analytics anonymous initialization - service not initialized");
    }
  },
  async onInit() {
    const { google } = marketingTrackers();
    const settings = googleAnalyticsSettings();
    const { scriptUrl, zideVazTagId, mainTagId, serverUrl, cookieDomain, cookiePrefix, cookieFlags } = settings;
    const cookies = { cookieDomain, cookiePrefix, cookieFlags };
    // Both values are required. With only one of them set, the ZideVaz tag is loaded directly.
    const usesServer = Boolean(mainTagId && serverUrl);
    const server = {
      tagId: mainTagId,
      serverContainerUrl: serverUrl,
      sendPageView: location.pathname.includes(PAGE_VIEW_PATH),
      linker: { domains: getOwnDomains(), accept_incoming: true },
    };
    const { isInitialized, error } = await google.initialize({
      scriptUrl,
      ...(usesServer ? server : { tagId: zideVazTagId }),
      ...cookies,
    });
    // Returning here also skips the user data below, which needs a working gtag.
    if (error) return console.warn("Failed to initialize Google Analytics");
    if (!isInitialized) return console.info("Skipping Google Analytics initialization - service not initialized");

    // Without the server container, the ZideVaz tag was already the one passed to initialize, so
    // it needs no second configuration.
    if (!zideVazTagId) console.info("Missing Google Analytics tag IDs");
    else if (usesServer) {
      // Spreading an empty string or undefined adds nothing, so an unset domain or prefix leaves
      // its key out of the config instead of sending a blank value.
      google.gtag("config", zideVazTagId, {
        ...(cookieDomain && { cookie_domain: cookieDomain }),
        ...(cookiePrefix && { cookie_prefix: cookiePrefix }),
        cookie_flags: cookieFlags,
      });
    }
    const { hashedEmail } = await getMarketingUser();
    // gtag's set applies to what is sent afterwards, so this has to finish before the sign-up or
    // sign-in event. startMarketing ensures that by awaiting onInit.
    google.gtag("set", "user_data", { sha256_email_address: hashedEmail });
  },
  async onSignUp({ eventId, businessEventId }) {
    const { gtag } = marketingTrackers().google;
    const user = await getMarketingUser();
    // The partner id comes from the stored attribution and is empty when none was recorded.
    const partnerId = readAttribution().partner_id ?? "";
    // Sets the user type before each event, so the event is sent with it.
    const send = (name: string, id: string) => {
      gtag("set", "user_properties", { user_type: user.userType });
      gtag("event", name, buildGoogleSignUpEvent(user, partnerId, id));
    };
    send("Signup", eventId);
    // Business users are counted in both events, under separate ids.
    if (user.userType === "business") send("Signup_business", businessEventId);
    console.info("Google SignUp event sent");
  },
  async onSignIn() {
    const { gtag } = marketingTrackers().google;
    const user = await getMarketingUser();
    // A user without a ZideVaz role is reported with the text "null", which keeps the property
    // present.
    gtag("set", "user_properties", { user_type: user.userType, role: user.role ?? "null" });
    gtag("event", "Login", buildGoogleSignInEvent(user));
    console.info("Google SignIn (Login) event sent");
  },
};
