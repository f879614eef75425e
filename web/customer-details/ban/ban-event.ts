import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname } from "@/foundation/paths/location-name";

/** What the analytics events of a ban and an unban report. */
export function getBanEventProperties() {
  const path = getCurrentPath();
  return { location: getLocationFromPathname(path), path, channel: "website_widget" };
}
