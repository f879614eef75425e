import { analyticsService } from "@/services/analytics/analytics.instance";

/** Records analytics from now on. Returns a function that lists the properties of each event with a name. */
export function recordAnalytics() {
  const { productAnalytics } = analyticsService();
  productAnalytics.enableRecording();
  productAnalytics.resetRecordedEvents();
  return (name: string) =>
    productAnalytics.getRecordedEvents().flatMap(({ event, properties }) => (event === name ? [properties] : []));
}
