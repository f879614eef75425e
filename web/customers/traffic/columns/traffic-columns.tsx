/*
 * Defines the columns of a table whose rows are customer ids. A column pairs a cell component with
 * an optional reader that turns a customer into a sort value, and both start from the id rather
 * than from a customer held by the table. The built-in list is fixed when the module loads, and
 * the catalogue filters it by what the agent may see. Columns for custom fields go through the
 * same helper, so they sort and render by the same rules.
 */
import type { ComponentType } from "react";
import { getDevicePlatform, getSystemPlatform } from "@/customer-details/visit/platform-helpers";
import type { TableColumn } from "@/design-system/table/table.types";
import { readUserAgent } from "@/foundation/user-agent/read-user-agent";
import { extractHostname } from "@/foundation/validation/links";
import type { Customer } from "@/services/agent-chat/customer.types";
import { resolveCustomerFieldValue } from "@/services/agent-chat/customers/customer-field-values";
import { extractCustomerName } from "@/services/agent-chat/customers/customer-name";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import styles from "../../row/cells.module.css";
import { TextCell } from "../../row/plain-cells";
import { TrafficActivity } from "../../segments/traffic-activity";
import { getChattingTeammate, getTrafficActivity, readCustomerChat } from "../live/get-traffic-activity";
import type { CellProps } from "../row/cell-props";
import { TeammateCell, TeamsCell, TrafficStatusCell } from "../row/chat-cells";
import { LiveCell } from "../row/LiveCell";
import {
  BrowserCell,
  CartValueCell,
  CustomerFieldCell,
  DeviceCell,
  LastPageCell,
  LocationCell,
  NameCell,
  OperatingSystemCell,
  TimeOnPagesCell,
} from "../row/visit-cells";

/** A row is a customer's id. */
export type TrafficColumn = TableColumn<string>;

/**
 * Exceeds every finite number, which puts rows without a value at the end of an ascending sort.
 */
const NO_VALUE = Number.POSITIVE_INFINITY;

type SortValue = string | number | null | undefined;

/** A click first sorts it ascending, so that the rows without a value come last. */
function column(
  key: string,
  header: string,
  size: number,
  Cell: ComponentType<CellProps>,
  getSortValue?: (customer: Customer) => SortValue,
): TrafficColumn {
  // Looks the customer up at the time of sorting. An id without a customer, or a column without a
  // reader, gives `undefined` and so counts as having no value.
  function sortValue(customerId: string) {
    const customer = readCustomer(customerId);
    const value = customer && getSortValue?.(customer);
    // Zero is a real value and must survive the truthiness check: 0 orders sorts as 0. An empty
    // string, `null`, `undefined` and the `NaN` of an unparsable date all become `NO_VALUE`.
    return value || value === 0 ? value : NO_VALUE;
  }
  const renderCell = (customerId: string) => <LiveCell key={customerId} customerId={customerId} Cell={Cell} />;
  // Compares component identity, so wrapping `CartValueCell` or `TeamsCell` in another component
  // would give those columns the `unclipped` class too.
  const cellClassName = Cell === CartValueCell || Cell === TeamsCell ? undefined : styles.unclipped;
  return {
    key,
    header,
    size,
    cellClassName,
    renderCell,
    sortable: getSortValue !== undefined,
    sortValue,
    sortDescFirst: false,
  };
}

/** For counts and amounts, which every row has. */
const highestFirst = (ascending: TrafficColumn): TrafficColumn => ({ ...ascending, sortDescFirst: true });

/**
 * One reader supplies both the text and the sort value, so the order always matches what the cell
 * shows.
 */
const textColumn = (key: string, header: string, size: number, read: (customer: Customer) => SortValue) =>
  column(key, header, size, ({ customer }) => <TextCell>{read(customer)}</TextCell>, read);

/**
 * An activity's position in the enum is its sort rank, so reordering the members of
 * `TrafficActivity` also reorders the sorted table.
 */
const ACTIVITY_ORDER = Object.values(TrafficActivity);
const readPlatform = (customer: Customer) => readUserAgent(getVisit(customer)?.user_agent);

/** The later a visit began, the shorter it is. Unlike the duration, this doesn't change every second. */
const getNegatedStart = (customer: Customer) => -Date.parse(getVisit(customer)?.started_at ?? "");

/**
 * These objects are spread into `COLUMNS` and later matched by identity, so both places must use
 * the same instances. A copy in `COLUMNS` would stay visible without a store.
 */
const STORE_COLUMNS = [
  highestFirst(
    column("cart-value", "Cart", 190, CartValueCell, (customer) => getCartContentFromCustomer(customer).cart.total),
  ),
  highestFirst(textColumn("orders", "Orders", 100, ({ statistics }) => statistics?.orders_count ?? 0)),
];

/**
 * Shared with `COLUMNS` by identity, for the same reason as the store columns.
 */
const EMAIL_COLUMN = textColumn("email", "Email", 220, ({ email }) => email);

const COLUMNS: TrafficColumn[] = [
  column("name", "Name", 220, NameCell, extractCustomerName),
  EMAIL_COLUMN,
  column("activity", "Activity", 160, TrafficStatusCell, (customer) =>
    ACTIVITY_ORDER.indexOf(getTrafficActivity(customer)),
  ),
  column("last-page", "Last page", 200, LastPageCell),
  ...STORE_COLUMNS,
  column("time-on-pages", "Time on pages", 140, TimeOnPagesCell, getNegatedStart),
  column(
    "teammate",
    "Chatting with",
    170,
    TeammateCell,
    (customer) => getChattingTeammate(readCustomerChat(customer))?.name,
  ),
  column("teams", "Teams", 160, TeamsCell),
  column("location", "Location", 200, LocationCell, (customer) => {
    // The country comes first so that sorting groups cities by country, as in "France, Lyon"
    // before "France, Paris". With only a country the result is "France", and with neither it is
    // an empty string, which sorts last.
    const { country, city } = getVisit(customer)?.geolocation ?? {};
    return [country, city].filter(Boolean).join(", ");
  }),
  highestFirst(textColumn("visits", "Visits", 90, ({ statistics }) => statistics?.visits_count ?? 0)),
  textColumn("came-from", "Came from", 160, (customer) => extractHostname(getVisit(customer)?.referrer ?? "")),
  column("device", "Device", 100, DeviceCell, (customer) => getDevicePlatform(readPlatform(customer).device)?.text),
  column(
    "operating-system",
    "Operating system",
    170,
    OperatingSystemCell,
    (customer) => getSystemPlatform(readPlatform(customer).system.name)?.text,
  ),
  column("browser", "Browser", 190, BrowserCell, (customer) => {
    // An unrecognised browser counts as a missing value; otherwise its rows would sort among the
    // names, under "u".
    const { name } = readPlatform(customer).browser;
    return name === "unknown" ? undefined : name;
  }),
  textColumn("ip", "IP address", 140, (customer) => getVisit(customer)?.ip),
];

/**
 * Includes the store and email columns even when the catalogue leaves them out, so membership here
 * doesn't mean that a column is on offer.
 */
export const BUILT_IN_COLUMN_KEYS: ReadonlySet<string> = new Set(COLUMNS.map(({ key }) => key));

export function getCatalogueColumns({ hasStore, isEmailHidden }: Record<"hasStore" | "isEmailHidden", boolean>) {
  // `includes` compares object references, and the filter keeps the order of `COLUMNS`.
  const hidden = [...(hasStore ? [] : STORE_COLUMNS), ...(isEmailHidden ? [EMAIL_COLUMN] : [])];
  return COLUMNS.filter((candidate) => !hidden.includes(candidate));
}

/**
 * The definition's id becomes the column key, so it shares one key space with the built-in
 * columns.
 */
export function createFieldColumn(definition: CustomerPropertyDefinition): TrafficColumn {
  const read = (customer: Customer) => resolveCustomerFieldValue(definition.id, customer.customer_properties);
  return column(
    definition.id,
    definition.name,
    160,
    ({ customer }) => <CustomerFieldCell definition={definition} value={read(customer)} />,
    (customer) => {
      // Strings and missing values pass through, and the rest becomes a number. A `false` turns
      // into 0, which `sortValue` keeps, so it sorts before `true` (1) and both come before
      // customers without the field.
      const value = read(customer);
      return typeof value === "string" || value === undefined ? value : Number(value);
    },
  );
}
