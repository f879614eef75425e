import { getDesktopAppPage, getDesktopDownloadLink } from "./download-links";
import { getDesktopPlatform } from "./platforms";

/** The button that offers the desktop application to somebody who has just left. */
export function useLogoutDesktop() {
  const platform = getDesktopPlatform(navigator.userAgent) ?? "Windows";
  return {
    desktopLabel: `Download for ${platform}`,
    onDesktopDownloadClick() {
      window.open(getDesktopDownloadLink() ?? getDesktopAppPage(), "_blank", "noopener,noreferrer");
    },
  };
}
