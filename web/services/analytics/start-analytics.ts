/*
 * Starts the page's analytics in a fixed order: attribution from the opening URL, then product
 * analytics and the survey for signed-in visitors, then the marketing scripts. The two signed-in
 * parts look up their provider in the configuration and return quietly when there is none. The
 * survey gets a callback that gathers the user's account, agent and organization. Clicks on
 * desktop downloads take a path of their own, through the shared Google tracker.
 */
import { configService } from "@/foundation/config/config.instance";
import { accountQuery } from "../accounts/accounts.get";
import { organizationQuery } from "../accounts/organizations/organizations.get";
import { agentQuery } from "../configuration/agents/agents.get";
import { analyticsService } from "./analytics.instance";
import { initMarketingAttribution } from "./attribution/cross-domain-links";
import { startMarketing } from "./conversions/start-marketing";
import { initProductAnalytics } from "./identification/init-product-analytics";
import { buildSurveyUserAttributes } from "./product/build-survey-user-attributes";
import { createTrackingPlanClient } from "./product/tracking-plan-client";
import { marketingTrackers } from "./trackers/trackers.instance";

function startProductAnalytics(): void {
  const provider = configService().getAnalyticsProvider("productAnalytics");
  if (!provider) return;
  analyticsService().productAnalytics.initialize({
    sdk: createTrackingPlanClient(provider),
    apiKey: provider.key,
    onInitialize: initProductAnalytics,
  });
}

async function readSurveyUser() {
  const [account, organization] = await Promise.all([accountQuery.ensure(), organizationQuery.ensure()]);
  const agent = await agentQuery.ensure(account.email.toLowerCase());
  return buildSurveyUserAttributes(account, agent, organization);
}

function startSurvey(): void {
  const provider = configService().getAnalyticsProvider("survey");
  if (!provider) return;
  analyticsService().survey.initialize({
    ...provider,
    // If a query fails, identify isn't called and the rejection ends here as a console warning.
    setUserCallback: (identify) =>
      void readSurveyUser().then(identify, (error) => console.warn("The survey doesn't know who answers:", error)),
  });
}

/** Starts every configured analytics, survey and advertising script. */
export async function startAnalytics({ isSignedIn, url }: { isSignedIn: boolean; url: string }): Promise<void> {
  initMarketingAttribution({ url });
  if (isSignedIn) {
    startProductAnalytics();
    startSurvey();
  }
  // The starts above return nothing to wait for, so the returned promise follows this call alone.
  await startMarketing({ isSignedIn });
}

/** Reports a click on "Download for …" to the marketing tag. */
export function reportDesktopDownload(label: string): void {
  const details = { action: "click", content1: "Never miss a conversation", content2: label };
  marketingTrackers().google.gtag("event", "button", details);
}
