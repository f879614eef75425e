/*
 * Holds the fixed accounts and containers of the tag manager, and records on a website which
 * container has its widget tag.
 */
import type { GtmAccount, GtmContainer } from "@/services/websites/gtm.types";
import type { Website } from "@/services/websites/websites.types";
import { found } from "../../core/service-error";

/** What the connected Google account may see in the tag manager. */
export const GTM_ACCOUNTS: GtmAccount[] = [
  { accountId: "6001", name: "Marketing" },
  { accountId: "6002", name: "Web team" },
];

/**
 * The account id ties each container to an account above.
 */
export const GTM_CONTAINERS: GtmContainer[] = [
  { accountId: "6001", containerId: "7001", name: "Main website", publicId: "GTM-K7W2P4B" },
  { accountId: "6001", containerId: "7002", name: "Events", publicId: "GTM-T5M8R3D" },
  { accountId: "6002", containerId: "7003", name: "Staging", publicId: "GTM-N9C4X6F" },
];

export function createWidgetTag(website: Website, account_id: string, container_id: string): void {
  // Both ids must fit: container 7001 under account 6002 is not found, and the website stays
  // unchanged.
  const container = found(
    GTM_CONTAINERS.find(({ accountId, containerId }) => accountId === account_id && containerId === container_id),
    "Container",
  );
  // The spread keeps the external account's id from connecting. The tag takes the website's id, by
  // which the tag's page finds the host name.
  website.widget_installation = {
    ...website.widget_installation,
    platform: "gtm",
    data: { account_id, container_id, workspace_id: "1", tag_id: website.uuid, public_id: container.publicId },
    last_updated: new Date().toISOString(),
  };
}
