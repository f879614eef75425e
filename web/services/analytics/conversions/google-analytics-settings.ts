/*
 * Collects the Google Analytics configuration in one flat object. Missing values become empty
 * strings, so callers can test them for truth without checking the provider.
 */
import { configService } from "@/foundation/config/config.instance";

export function googleAnalyticsSettings() {
  const provider = configService().getAnalyticsProvider("googleAnalytics");
  const isProduction = configService().isProduction();
  // cookiePrefix is the exception: it is undefined in production. Browsers accept SameSite=None
  // only together with Secure, so the two flags belong together.
  return {
    debugMode: !isProduction,
    scriptUrl: provider?.scriptUrl ?? "",
    zideVazTagId: provider?.zideVazTagId ?? "",
    mainTagId: provider?.mainTagId ?? "",
    googleAdsTagId: provider?.googleAdsTagId ?? "",
    serverUrl: provider?.serverUrl ?? "",
    conversionId: provider?.conversionId ?? "",
    businessUserConversionId: provider?.businessUserConversionId ?? "",
    cookieDomain: provider?.cookieDomain ?? "",
    /** Visitors of test environments are counted separately. */
    cookiePrefix: isProduction ? undefined : configService().getEnvironment(),
    cookieFlags: "SameSite=None;Secure",
  };
}
