/*
 * Adds HubSpot's script for one hub and business unit, at most once per page. It returns at once,
 * and the outcome appears only in the console.
 */
import { loadScript } from "@/foundation/third-party-scripts/load-script";

const SCRIPT_ID = "hs-script-loader";

interface HubSpotOptions {
  /** A folder with one script for each hub. */
  scriptUrl: string;
  hubId?: string;
  businessUnitId?: string;
}

export function createHubSpotTracker() {
  return {
    initialize({ scriptUrl, hubId, businessUnitId }: HubSpotOptions): void {
      if (!hubId || !businessUnitId) {
        // With both ids missing, the message names the hub, since that is checked first.
        console.info(`HubSpot ${hubId ? "Business Unit" : "Hub"} ID is required - skipping initialization`);
        return;
      }
      if (document.getElementById(SCRIPT_ID)) {
        console.info("HubSpot Analytics script already loaded");
        return;
      }
      // Hub "h" and unit "b" give a file named "h.js?businessUnitId=b".
      const url = new URL(`${scriptUrl}${hubId}.js`);
      url.searchParams.set("businessUnitId", businessUnitId);
      loadScript(url.href, { id: SCRIPT_ID, defer: true }).loaded.then(
        () => console.info("HubSpot Analytics initialized"),
        (event) => console.warn("Failed to initialize HubSpot Analytics", event),
      );
    },
  };
}
