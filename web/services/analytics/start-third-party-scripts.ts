import { configService } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";

interface StartOptions {
  isSignedIn: boolean;
  /** The URL the page was opened with, before any route changed it. */
  url?: string;
}

async function startInPage(isSignedIn: boolean, url: string): Promise<void> {
  const [{ startErrorMonitoring }, { startAnalytics }] = await Promise.all([
    import("@/foundation/observability/start-error-monitoring"),
    import("./start-analytics"),
  ]);
  startErrorMonitoring();
  await startAnalytics({ isSignedIn, url });
}

async function startInHost(): Promise<void> {
  const { startHostScripts } = await import("./start-host-programs");
  await startHostScripts();
}

/**
 * Starts error monitoring, analytics, surveys and trackers where they are configured. Their code loads only then, so
 * the page may call this as soon as its first screen can be used. Never rejects.
 */
export async function startThirdPartyScripts({ isSignedIn, url = location.href }: StartOptions): Promise<void> {
  try {
    await Promise.all([
      configService().shouldEnableAnalytics() && startInPage(isSignedIn, url),
      isSignedIn && desktopBridge().isEnabled() && startInHost(),
    ]);
  } catch (error) {
    console.warn("Failed to start the outside programs:", error);
  }
}
