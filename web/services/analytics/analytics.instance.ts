import { singleton } from "@/foundation/config/singleton";
import { createProductAnalytics } from "./product/product-analytics";
import { createSurvey } from "./product/survey";

/** Product analytics. Advertising trackers are separate, in `trackers/`. */
export const analyticsService = singleton(() => ({
  productAnalytics: createProductAnalytics(),
  survey: createSurvey(),
}));

/** Reports an event of the tracking plan: `track().chatClosed({ path })`. Never fails. */
export const track = () => analyticsService().productAnalytics.sdk;
