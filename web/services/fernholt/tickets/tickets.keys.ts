/*
 * Builds the query keys of tickets and their lists, and tells them apart again. Numbered pages and
 * single tickets share a prefix, so the type of the third element decides: an object of params
 * means a page, a string means a ticket. Endless lists have their own prefix.
 */
import type { Query, QueryKey } from "@tanstack/react-query";
import { FERNHOLT_API } from "../fernholt-api.constants";
import type { TicketListParams } from "./ticket-filters.types";

const list = [FERNHOLT_API, "tickets"];
const listInfinite = [FERNHOLT_API, "tickets-infinite"];

export const ticketKeys = {
  /** Also the prefix of every single ticket's key: filter with `isTicketListKey`. */
  list,
  listInfinite,
  page: (params: TicketListParams) => [...list, params],
  pages: (params: TicketListParams) => [...listInfinite, params],
  get: (id: string | null) => [...list, id],
  getOriginalMessage: (id: string, eventId: string) => [...list, id, "events", eventId, "original-message"],
  getTagSuggestions: (id: string) => [...list, id, "tagSuggestions"],
};

export const isTicketListKey = ([service, resource, params]: QueryKey): boolean =>
  service === FERNHOLT_API && (resource === list[1] || resource === listInfinite[1]) && typeof params === "object";

/**
 * `typeof null` is "object", so the key from `get(null)` passes `isTicketListKey` too. The
 * optional chaining is there for that key.
 */
export const isTicketListOfCustomer =
  (customerId: string) =>
  ({ queryKey }: Pick<Query, "queryKey">): boolean =>
    isTicketListKey(queryKey) && (queryKey[2] as TicketListParams | null)?.customerID === customerId;

/** A single ticket, or something that belongs to one. */
export const isSingleTicketKey = ([service, resource, id]: QueryKey): boolean =>
  service === FERNHOLT_API && resource === list[1] && typeof id === "string";
