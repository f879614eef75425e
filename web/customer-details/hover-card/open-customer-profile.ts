import { toShareableLink } from "@/foundation/links/normalize-url";
import { getCustomerProfilePath } from "@/foundation/paths/customer-paths";
import { openExternalLink } from "@/services/analytics/attribution/cross-domain-links";

/** Opens the customer in the contacts list, in a new window. */
export const openCustomerProfile = (customerId: string): void =>
  void openExternalLink(toShareableLink(getCustomerProfilePath(customerId)));
