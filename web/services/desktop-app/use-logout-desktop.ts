import { configService } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { getDesktopAppPage, getDesktopDownloadLink } from "./download-links";
import { getDesktopPlatform } from "./platforms";

/** Reports the click to the marketing tag, whose code loads only if one is configured. */
async function reportDownload(label: string): Promise<void> {
  if (!configService().shouldEnableAnalytics()) return;
  const { marketingTrackers } = await import("../analytics/trackers/trackers.instance");
  const details = { action: "click", content1: "Never miss a conversation", content2: label };
  marketingTrackers().google.gtag("event", "button", details);
}

/** State of the button that offers the desktop application after signing out. */
export function useLogoutDesktop() {
  const platform = getDesktopPlatform(navigator.userAgent) ?? "Windows";
  const desktopLabel = `Download for ${platform}`;
  return {
    desktopLabel,
    onDesktopDownloadClick() {
      void reportDownload(desktopLabel);
      openExternalUrl(getDesktopDownloadLink() ?? getDesktopAppPage());
    },
  };
}
