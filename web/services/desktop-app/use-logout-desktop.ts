import { configService } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { getDesktopAppPage, getDesktopDownloadLink } from "./download-links";
import { getDesktopPlatform } from "./platforms";

/** The trackers' code loads only if analytics is configured. */
async function reportDownload(label: string): Promise<void> {
  if (!configService().shouldEnableAnalytics()) return;
  const { reportDesktopDownload } = await import("../analytics/start-analytics");
  reportDesktopDownload(label);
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
