/*
 * Loads an advertiser's Awin script and reports sales, either through that script or through a
 * tracking pixel. A sale is handed over in the global AWIN.Tracking.Sale, from which the script
 * reads it, so a sale stored before loading is there when the script runs. Loading is shared
 * through one remembered promise. The pixel needs neither the script nor a prior initialization,
 * and the caller decides when to use it.
 */
import { loadScript } from "@/foundation/third-party-scripts/load-script";
import type { TrackerInitResult } from "./tracker-script";

export interface AwinSale {
  amount: string;
  channel: string;
  parts: string;
  orderRef: string;
  currency: string;
  voucher: string;
  test: string;
}

declare global {
  interface Window {
    AWIN?: { Tracking?: { Sale?: AwinSale; run?: unknown } };
  }
}

const SCRIPT_ID = "analytics-awin";
const PIXEL_TYPE = "ns";
const PIXEL_VERSION = "2";

export function createAwinTracker() {
  // Set by the first call that has an advertiser id. A call without one leaves it empty, so a
  // later call can still load the script.
  let initialization: Promise<TrackerInitResult> | undefined;

  async function load(scriptUrl: string): Promise<TrackerInitResult> {
    try {
      await loadScript(scriptUrl, { id: SCRIPT_ID, place: "last" }).loaded;
    } catch (event) {
      console.warn("Error loading Awin MasterTag script:", event);
      // A failed load resolves to a result with an error instead of rejecting. That result is
      // remembered too, so later calls get it without another attempt.
      return { isInitialized: false, error: new Error("Failed to initialize Awin MasterTag: cannot load script") };
    }
    console.info("Awin MasterTag initialized");
    return { isInitialized: true };
  }

  return {
    /** `scriptUrl` is the folder with the advertisers' scripts. */
    async initialize({ scriptUrl, advertiserId }: { scriptUrl: string; advertiserId?: string }) {
      if (initialization) return initialization;
      if (!advertiserId) {
        console.warn("Awin advertiser id is required - skipping initialization");
        return { isInitialized: false };
      }
      if (document.getElementById(SCRIPT_ID)) {
        console.info("Awin MasterTag already initialized");
        initialization = Promise.resolve({ isInitialized: true });
      } else {
        initialization = load(`${scriptUrl}${advertiserId}.js`);
      }
      return initialization;
    },
    /** Stores the sale for the script to read, and returns whether the script was loaded. */
    trackSale(sale: AwinSale): boolean {
      if (typeof window === "undefined") {
        console.warn("Awin MasterTag can only track sales in browser environment");
        return false;
      }
      window.AWIN ??= {};
      window.AWIN.Tracking ??= {};
      const { Tracking } = window.AWIN;
      // The sale is stored before run is checked. When the result is false, it therefore stays in
      // place for a script that loads later. The copy keeps later changes to the caller's object
      // out of it.
      Tracking.Sale = { ...sale };
      if (typeof Tracking.run !== "function") return false;
      Tracking.run();
      return true;
    },
    /** Reports a sale with a tracking pixel, for when the script can't be loaded. */
    async sendFallbackPixel(merchantId: string, sale: AwinSale, pixelUrl: string): Promise<void> {
      if (typeof window === "undefined") {
        console.warn("Awin fallback pixel can only be sent in browser environment");
        return;
      }
      const url = new URL(pixelUrl);
      const params = {
        tt: PIXEL_TYPE,
        tv: PIXEL_VERSION,
        merchant: merchantId,
        amount: sale.amount,
        ch: sale.channel,
        parts: sale.parts,
        ref: sale.orderRef,
        cr: sale.currency,
        vc: sale.voucher,
        testmode: sale.test,
      };
      // Setting the parameters one by one encodes their values and replaces a parameter of the
      // same name in pixelUrl.
      for (const [name, value] of Object.entries(params)) url.searchParams.set(name, value);
      await new Promise<void>((resolve, reject) => {
        const pixel = new Image();
        pixel.onload = () => resolve();
        pixel.onerror = () => reject(new Error("Failed to send Awin fallback pixel: request blocked or failed"));
        // Assigning the address starts the request, so both handlers are attached first.
        pixel.src = url.href;
      });
    },
  };
}
