/*
 * Defines the customers' share of the workspace and its sample content. `createSample` makes the
 * containers, with customers still empty, and `populate` then fills them as the workspace options
 * ask.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import type { CustomerBan } from "@/services/configuration/customer-bans.instance";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import type { SegmentDefinition } from "@/services/customer-data/segments.types";
import { type AreaState, DAY, daysAgo } from "../../core/workspace";
import { Agent } from "../team/sample";
import { addContacts, addNumberedContacts } from "./sample/contacts";
import { createCustomerFields, createLeadSegment, createSegments, fillCustomerFields } from "./sample/customer-fields";
import { addVisitors } from "./sample/visitors";

interface CustomersData {
  customers: Map<string, Customer>;
  /** The custom fields that the business has defined for its customers. */
  customerFields: CustomerPropertyDefinition[];
  segments: SegmentDefinition[];
  lastSegmentId: number;
  bans: CustomerBan[];
}

/**
 * Merges these fields into `Workspace`, so other areas can use `workspace.customers` or
 * `workspace.bans` with their types.
 */
declare module "../../core/workspace" {
  interface Workspace extends CustomersData {}
}

/**
 * The dates are relative to now: made 2 days ago and ending in 5, so the sample ban is active at
 * the start.
 */
const createBans = (): CustomerBan[] => [
  {
    ip: "198.51.100.23",
    created_at: daysAgo(2),
    expires_at: new Date(Date.now() + 5 * DAY).toISOString(),
    agent_id: Agent.Nora,
    agent: { name: "Nora Lindqvist" },
  },
];

export const state: AreaState<CustomersData> = {
  // A new workspace has no custom fields or bans, but it does have the lead segment.
  createSample: ({ isNew }) => ({
    customers: new Map(),
    customerFields: isNew ? [] : createCustomerFields(),
    segments: isNew ? [createLeadSegment()] : createSegments(),
    lastSegmentId: 100,
    bans: isNew ? [] : createBans(),
  }),
  populate(workspace) {
    const { isNew, chats, events, contacts } = workspace.options;
    // Asking for a specific number of chats or events leaves out the usual visitors and contacts.
    const hasUsualCustomers = !isNew && chats === undefined && events === undefined;
    if (hasUsualCustomers) addVisitors(workspace);
    if (!isNew) fillCustomerFields(workspace);
    // An explicit number wins over the usual contacts, also when it is 0 or the workspace is new.
    if (contacts !== undefined) addNumberedContacts(workspace, contacts);
    else if (hasUsualCustomers) addContacts(workspace);
  },
};
