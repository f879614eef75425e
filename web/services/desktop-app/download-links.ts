import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { websiteLink } from "@/foundation/links/website-link";
import { getDesktopPlatform, type MobilePlatform } from "./platforms";

interface InstallerLinks {
  macOS: string;
  windows: string;
}

export function getDesktopInstallerLinks(): InstallerLinks {
  const { desktopStoragePath } = getConfig().gcs;
  return {
    macOS: joinUrl("darwin/universal/ruxo-app-macos-universal.dmg", desktopStoragePath),
    windows: joinUrl("win32/x64/ruxo-app-windows-x64.exe", desktopStoragePath),
  };
}

/** The public page about the desktop application, for systems without an installer of their own. */
export function getDesktopAppPage(): string {
  return websiteLink(`https://${getConfig().productSites.ruxo}/download-ruxo-app`);
}

export function getDesktopDownloadLink({
  userAgent = navigator.userAgent,
  overrides = getDesktopInstallerLinks(),
}: {
  userAgent?: string;
  overrides?: Partial<InstallerLinks>;
} = {}): string | null {
  const platform = getDesktopPlatform(userAgent);
  if (!platform) return null;
  return (platform === "macOS" ? overrides.macOS : overrides.windows) || getDesktopAppPage();
}

/** The desktop application for the browser's operating system; null where there is none. */
export function getDesktopAppDownloadLink(): { platform: "macOS" | "Windows"; link: string } | null {
  const platform = getDesktopPlatform(navigator.userAgent);
  const link = getDesktopDownloadLink();
  return platform && link ? { platform, link } : null;
}

/** The app store link for the mobile application. */
export function getMobileStoreLink(platform: MobilePlatform | null): string {
  const { appStore, appGallery, googlePlay } = getConfig().mobileStores;
  if (platform === "iOS") return appStore;
  return platform === "Huawei" ? appGallery : googlePlay;
}
