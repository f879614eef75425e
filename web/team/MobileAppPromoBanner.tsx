/*
 * Shows an alert that leads to the mobile app's store page, unless the user agent isn't a mobile
 * one or the location's dismissal is too recent. Closing the alert records a dismissal for that
 * location alone, while downloading leaves the dismissals as they are.
 */
import { Alert } from "@/design-system/alert/Alert";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { track } from "@/services/analytics/analytics.instance";
import { getMobileStoreLink } from "@/services/desktop-app/download-links";
import { getMobilePlatform } from "@/services/desktop-app/platforms";
import { useMobileAppPromoBannerStore } from "./mobile-app-promo-banner-store";

const HIDDEN_FOR = 30 * MS_PER_DAY;

/** Tells somebody on a phone or tablet about the mobile app. Each location is dismissed on its own, for 30 days. */
export function MobileAppPromoBanner({ location }: { location: string }) {
  const { dismissals, dismiss } = useMobileAppPromoBannerStore();
  const platform = getMobilePlatform(navigator.userAgent);
  // A dismissal that can't be read as a date gives NaN, and NaN is never less than HIDDEN_FOR, so
  // the banner shows instead of staying hidden for good.
  if (!platform || Date.now() - Date.parse(dismissals[location] ?? "") < HIDDEN_FOR) return null;

  function download() {
    track().appDownloadClicked({ app_platform: platform, placement: "team_section" });
    openExternalUrl(getMobileStoreLink(platform));
  }

  return (
    <Alert
      data-testid="mobile-app-promo-banner"
      title="Some functionalities are unavailable"
      actionsLayout="vertical"
      secondaryButton={{ children: "Download app", onClick: download }}
      closeLabel="Close banner"
      onClose={() => dismiss(location)}
    >
      Use our mobile app for the crucial features or use the desktop view
    </Alert>
  );
}
