/*
 * Reports a G2 conversion by loading a script whose URL carries the campaign, the page address and
 * the organization. One promise is shared, so further calls after a success load nothing, even for
 * another conversion.
 */
import { loadScript } from "@/foundation/third-party-scripts/load-script";

const SCRIPT_ID = "analytics-g2";

interface Conversion {
  scriptUrl: string;
  campaignId: string;
  organizationId: string;
}

export function createG2Tracker() {
  let tracking: Promise<void> | undefined;

  async function load({ scriptUrl, campaignId, organizationId }: Conversion): Promise<void> {
    const url = new URL(scriptUrl);
    url.searchParams.set("c", campaignId);
    url.searchParams.set("p", location.href);
    url.searchParams.set("e", organizationId);
    const { element, loaded } = loadScript(url.href, { id: SCRIPT_ID });
    try {
      await loaded;
    } catch {
      // Both the element and the promise must go: a leftover element would make the next call stop
      // with the "already initialized" warning, and a leftover promise would repeat this failure.
      element.remove();
      tracking = undefined;
      throw new Error("Failed to load G2 Analytics script");
    }
  }

  return {
    /** The script reports the conversion by being loaded. After a failure the next call tries again. */
    async trackConversion(conversion: Conversion): Promise<void> {
      if (!tracking && document.getElementById(SCRIPT_ID)) {
        console.warn("G2 Analytics already initialized");
        return;
      }
      tracking ??= load(conversion);
      return tracking;
    },
  };
}
