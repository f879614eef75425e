import { mapValues } from "es-toolkit";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import type { TicketSorting } from "@/stores/inbox-tickets/list-state";

/** A filter's name in the URL, in `TicketFilters` and in the list request. */
export type TicketFilterKey = keyof TicketFilters;

export const defaultTicketSorting: TicketSorting = { sortBy: "lastMessageAt", order: "desc" };

/** The conditions as the agent sees them, one chip each, in the order of their chips. */
export const TicketFilterId = {
  Undelivered: "undelivered",
  RequesterEmail: "requester-email",
  CustomerId: "customer-id",
  Status: "status",
  Priority: "priority",
  Team: "team",
  Teammate: "teammate",
  Assignment: "assignment",
  Tag: "tag",
  Followers: "followers",
  Source: "source",
  Language: "language",
  Rating: "rating",
  Attachments: "attachments",
  CreationDate: "creation-date",
  LastActivity: "last-activity",
  LastMessage: "last-message",
} as const;
export type TicketFilterId = (typeof TicketFilterId)[keyof typeof TicketFilterId];

export const dateFilterKeys = {
  [TicketFilterId.CreationDate]: { from: "createdDateFrom", to: "createdDateTo" },
  [TicketFilterId.LastActivity]: { from: "updatedDateFrom", to: "updatedDateTo" },
  [TicketFilterId.LastMessage]: { from: "lastMessageFrom", to: "lastMessageTo" },
} as const;
export type DateFilterId = keyof typeof dateFilterKeys;

/** These have no editor: links set them. */
export const linkFilterIds = [TicketFilterId.Undelivered, TicketFilterId.RequesterEmail, TicketFilterId.CustomerId];
export type LinkFilterId = (typeof linkFilterIds)[number];

export const isDateFilter = (id: string): id is DateFilterId => Object.hasOwn(dateFilterKeys, id);

export interface DateCondition {
  from?: string;
  to?: string;
}

export const getDateCondition = (filters: TicketFilters, id: DateFilterId): DateCondition =>
  mapValues(dateFilterKeys[id], (key) => filters[key]);

/** Absent, an empty text or list, or an object without values. */
export const isEmptyFilterValue = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  value === "" ||
  (typeof value === "object" && Object.values(value).every(isEmptyFilterValue));
