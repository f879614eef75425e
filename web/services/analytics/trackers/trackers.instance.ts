import { singleton } from "@/foundation/config/singleton";
import { createAwinTracker } from "./awin";
import { createCapterraTracker } from "./capterra";
import { createFacebookTracker } from "./facebook";
import { createG2Tracker } from "./g2";
import { createGoogleTracker } from "./google";
import { createHubSpotTracker } from "./hubspot";
import { createLinkedInTracker } from "./linkedin";
import { createQuoraTracker } from "./quora";
import { createRedditTracker } from "./reddit";

/** The advertising, affiliate and review platforms to which sign-ups are reported. */
export const marketingTrackers = singleton(() => ({
  google: createGoogleTracker(),
  facebook: createFacebookTracker(),
  linkedIn: createLinkedInTracker(),
  quora: createQuoraTracker(),
  reddit: createRedditTracker(),
  awin: createAwinTracker(),
  capterra: createCapterraTracker(),
  g2: createG2Tracker(),
  hubspot: createHubSpotTracker(),
}));
