/*
 * Creates the customers of the history and gives buyers their order. `addPastCustomer` lets the
 * sample's `createCustomer` build the record, then moves its dates to the time of the visit.
 * `addPastOrder` comes afterwards, as it reads the country from that visit to choose the currency.
 * Both change the customer's record in place.
 */
import { deburr } from "es-toolkit";
import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import { idFrom } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { COMPANY, PLANTS_NEEDED } from "../customers/sample/customer-fields";
import { type CustomerScript, createCustomer } from "../customers/sample/customers";
import { convertMoney } from "../stores/exchange-rates";
import { listCatalogue, SHOP_ID } from "../stores/products";
import type { Random, Weighted } from "./random";

/**
 * Line breaks separate names just as spaces do, so a name can't contain either. The same goes for
 * the last names.
 */
const FIRST_NAMES =
  `Agnes Albin Amara Anton Astrid Beatriz Bianca Camille Caspar Dalia Diego Ebba Edith Elias Elin Farah
  Filip Freya Gustav Hanna Henrik Ida Imran Isak Jasper Johanna Kenji Klara Lars Leila Linnea Lorenzo Malin Marcel Mei
  Mika Nadia Noel Otto Paula Rafael Rosa Saga Selma Stefan Tess Theo Tove Viktor Wilma Yara`.split(/\s+/);
const LAST_NAMES =
  `Abbott Almeida Axelsson Barnes Bergström Blanc Chandra Dahl Doyle Ekberg Engel Ferreira Fontaine Forsberg
  Gill Hartmann Hayes Hedlund Iqbal Janssen Kaya Krüger Laurent Lund Marsh Mori Nyberg Olsen Perrin Ramos Reid Sandberg
  Schulz Sousa Strand Thornton Vogel Wallin Walsh Winter Young Zimmer`.split(/\s+/);
const COMPANIES = [
  "Café Linden",
  "Northlight Studio",
  "Hotel Aurora",
  "Fika & Co",
  "Harbour Dental",
  "Oak Street Books",
];

export interface Place {
  city: CustomerScript["city"];
  countryCode: string;
}

/**
 * The weights add up to 100, so they read as percentages.
 */
export const PLACES: Weighted<Place> = [
  [{ city: "Stockholm", countryCode: "SE" }, 34],
  [{ city: "Berlin", countryCode: "DE" }, 20],
  [{ city: "Leeds", countryCode: "GB" }, 16],
  [{ city: "Lyon", countryCode: "FR" }, 10],
  [{ city: "Denver", countryCode: "US" }, 8],
  [{ city: "Porto", countryCode: "PT" }, 6],
  [{ city: "Toronto", countryCode: "CA" }, 4],
  [{ city: "Osaka", countryCode: "JP" }, 2],
];

/**
 * Customers from any other country, Sweden and Japan included, pay in US dollars.
 */
const LOCAL_CURRENCIES: Record<string, string> = { DE: "EUR", FR: "EUR", PT: "EUR", GB: "GBP" };

interface Newcomer {
  /** Unique in the history. */
  number: number;
  /**
   * When the visit began, in milliseconds since the epoch.
   */
  at: number;
  place: Place;
  hasEmail: boolean;
  hasCompany?: boolean;
}

/** Adds a customer whose first and only visit was at that time. */
export function addPastCustomer(workspace: Workspace, random: Random, newcomer: Newcomer): Customer {
  const { number, at, place, hasEmail, hasCompany } = newcomer;
  const name = `${random.pick(FIRST_NAMES)} ${random.pick(LAST_NAMES)}`;
  // Accents are removed, and the number tells namesakes apart in most cases: Elin Bergström with
  // number 20000123 becomes `elin.bergstrom303`.
  const email = hasEmail ? `${deburr(name).toLowerCase().replace(" ", ".")}${number % 997}@example.com` : undefined;
  const { id } = createCustomer(workspace, { key: `past ${number}`, name, email, city: place.city }, at);
  // Read back from the workspace so that the changes below reach the stored record.
  const customer = workspace.customers.get(id) as Customer;
  const started_at = new Date(at).toISOString();
  const { last_visit } = customer;
  customer.created_at = started_at;
  // Builds new objects instead of writing into the existing visit and its pages. Other details of
  // the visit, such as the location, are kept.
  customer.last_visit = {
    ...last_visit,
    started_at,
    ended_at: new Date(at + random.between(3, 25) * 60_000).toISOString(),
    last_pages: last_visit?.last_pages?.map((page) => ({ ...page, opened_at: started_at })),
  };
  // The number of plants runs from 10 to 45 in steps of 5: number 123 leaves 3 when divided by 8,
  // which gives 25.
  if (hasCompany)
    customer.customer_properties = {
      [COMPANY]: { value: random.pick(COMPANIES) },
      [PLANTS_NEEDED]: { value: 10 + (number % 8) * 5 },
    };
  return customer;
}

/**
 * Meant to be called once per customer, since it replaces the list of orders and sets the count to
 * 1.
 */
export function addPastOrder(customer: Customer, orderNumber: number, at: number, totalUsd: number): void {
  const currency = LOCAL_CURRENCIES[customer.last_visit?.geolocation?.country_code ?? ""] ?? "USD";
  const total = convertMoney(totalUsd, "USD", currency);
  const catalogue = listCatalogue();
  // Consecutive order numbers go through the catalogue in turn. With an empty catalogue there is
  // no line, and the order has no `line_items`.
  const line = catalogue[orderNumber % catalogue.length];
  // The single line takes the order's total as its price, so that the two agree whatever the
  // product costs.
  const order: CustomerOrder = {
    store_platform: "shopify",
    store_uuid: SHOP_ID,
    order_id: idFrom(`order ${orderNumber}`),
    order_number: `#${orderNumber}`,
    currency,
    total_price: total.toFixed(2),
    created_at: new Date(at).toISOString(),
    line_items: line && [{ ...line, price: total }],
  };
  customer.orders = [order];
  customer.statistics = { ...customer.statistics, orders_count: 1 };
}
