import { openExternalUrl } from "@/foundation/links/open-external-url";
import { track } from "@/services/analytics/analytics.instance";
import { getMobileStoreLink } from "@/services/desktop-app/download-links";
import { getMobilePlatform, type MobilePlatform } from "@/services/desktop-app/platforms";

/** Where the mobile app was offered, for analytics. */
interface Origin {
  placement: string;
  path: string;
}

export function openMobileStore(platform: MobilePlatform, origin: Origin): void {
  track().appDownloadClicked({ app_platform: platform, ...origin });
  openExternalUrl(getMobileStoreLink(platform));
}

/** A phone or tablet goes straight to its store; any other device opens the modal that lists the stores. */
export function getMobileAppAction({ onOpenMobileAppModal, ...origin }: Origin & { onOpenMobileAppModal: () => void }) {
  const platform = getMobilePlatform(navigator.userAgent);
  return {
    label: "Download mobile app",
    href: getMobileStoreLink(platform),
    handleClick: () => (platform ? openMobileStore(platform, origin) : onOpenMobileAppModal()),
  };
}
