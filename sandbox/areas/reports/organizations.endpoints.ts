/*
 * Reports whether a workspace has been set up for sales and for chat topics, as a single
 * `configured` flag in both cases.
 */
import type { OrganizationStatus } from "@/services/reports/organization-status.get";
import { wire } from "../../core/endpoint";
import { report } from "../../services/quintaro";

export const endpoints = [
  report("organizations/sales_status", {
    response: wire<OrganizationStatus>(),
    // An account counts until it has an uninstall time, so a workspace whose accounts are all
    // uninstalled is not configured.
    handle: ({ workspace }) => ({
      configured: workspace.externalAccounts.some(({ uninstalled_at }) => !uninstalled_at),
    }),
  }),

  report("organizations/topics_status", {
    response: wire<OrganizationStatus>(),
    handle: ({ workspace }) => ({ configured: workspace.chatTopics.length > 0 }),
  }),
];
