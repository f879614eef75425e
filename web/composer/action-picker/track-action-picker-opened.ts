/*
 * Sends the analytics event for an opened picker, with the current page's path.
 */
import { track } from "@/services/analytics/analytics.instance";

export function trackActionPickerOpened(isNote: boolean): void {
  track().actionPickerOpened({ path: location.pathname, is_note: isNote });
}
