import { track } from "./analytics.instance";

const INDIRECT_ACCESS_KEY = "indirect_traffic_access";

/** For links to the traffic page outside the navigation. */
export function trackIndirectTrafficVisit(path: string, referring_location: string): void {
  sessionStorage.setItem(INDIRECT_ACCESS_KEY, "true");
  track().trafficOpened({ path, referring_location });
}
