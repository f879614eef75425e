import { configService } from "@/foundation/config/config.instance";

interface StartOptions {
  isSignedIn: boolean;
  /** The address at which the page was opened, before any route has changed it. */
  url?: string;
}

/**
 * Starts error monitoring, analytics, surveys and trackers where they are configured. Their code loads only then, so
 * the page may call this as soon as its first screen can be used. Never rejects.
 */
export async function startOutsidePrograms({ isSignedIn, url = location.href }: StartOptions): Promise<void> {
  if (!configService().shouldEnableAnalytics()) return;
  try {
    const [{ startErrorMonitoring }, { startAnalytics }] = await Promise.all([
      import("@/foundation/observability/start-error-monitoring"),
      import("./start-analytics"),
    ]);
    startErrorMonitoring();
    await startAnalytics({ isSignedIn, url });
  } catch (error) {
    console.warn("Failed to start the outside programs:", error);
  }
}
