import { AppPaths } from "./location-paths";

/** The places that a link is in, as analytics names them. */
export const ReferringLocation = {
  CustomerProfileButton: "customer_profile_button",
  Spotlight: "spotlight",
  SideNavigation: "side_navigation",
} as const;
export type ReferringLocation = (typeof ReferringLocation)[keyof typeof ReferringLocation];

export const appendReferringLocation = (url: string, location: ReferringLocation): string =>
  `${url}${url.includes("?") ? "&" : "?"}ref=${location}`;

export const readReferringLocation = (params: URLSearchParams): ReferringLocation | undefined =>
  Object.values(ReferringLocation).find((location) => location === params.get("ref"));

/** The customer's open chats among the visitors in real time: the list by e-mail address, or else the customer alone. */
export function getOngoingChatsPath({ id, email }: { id: string; email?: string }): string {
  const list = AppPaths.customers.trafficChatting;
  return email
    ? `${list}?${new URLSearchParams({ "email__is-exactly": email, operator: "and" })}`
    : `${list}/${encodeURIComponent(id)}`;
}

/** The contacts list, filtered to one customer and with their details open. */
export function getCustomerProfilePath(customerId: string): string {
  const filters = { filters: [{ clauses: [{ field: "customer_ids", operator: "is", values: [customerId] }] }] };
  const path = `${AppPaths.customers.contacts}/all/${encodeURIComponent(customerId)}`;
  return appendReferringLocation(
    `${path}?filters=${encodeURIComponent(JSON.stringify(filters))}`,
    ReferringLocation.CustomerProfileButton,
  );
}
