import type { ComponentType } from "react";
import type { TableColumn } from "@/design-system/table/table.types";
import { readUserAgent } from "@/foundation/user-agent/read-user-agent";
import { extractHostname } from "@/foundation/validation/links";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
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
import { getTrafficActivity, readCustomerChat } from "../live/get-traffic-activity";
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

const NO_VALUE = Number.POSITIVE_INFINITY;

type SortValue = string | number | null | undefined;

function column(
  key: string,
  header: string,
  size: number,
  Cell: ComponentType<CellProps>,
  getSortValue?: (customer: Customer) => SortValue,
): TrafficColumn {
  function sortValue(customerId: string) {
    const customer = readCustomer(customerId);
    const value = customer && getSortValue?.(customer);
    return value || value === 0 ? value : NO_VALUE;
  }
  const renderCell = (customerId: string) => <LiveCell key={customerId} customerId={customerId} Cell={Cell} />;
  const cellClassName = Cell === CartValueCell || Cell === TeamsCell ? undefined : styles.unclipped;
  return { key, header, size, cellClassName, renderCell, ...(getSortValue && { sortable: true, sortValue }) };
}

const textColumn = (key: string, header: string, size: number, read: (customer: Customer) => SortValue) =>
  column(key, header, size, ({ customer }) => <TextCell>{read(customer)}</TextCell>, read);

const ACTIVITY_ORDER = Object.values(TrafficActivity);
const readPlatform = (customer: Customer) => readUserAgent(getVisit(customer)?.user_agent);

/** The later a visit began, the shorter it is. Unlike the duration, this doesn't change every second. */
const getNegatedStart = (customer: Customer) => -Date.parse(getVisit(customer)?.started_at ?? "");

const STORE_COLUMNS = [
  column("cart-value", "Cart", 130, CartValueCell, (customer) => getCartContentFromCustomer(customer).cart.total),
  textColumn("orders", "Orders", 100, ({ statistics }) => statistics?.orders_count ?? 0),
];

const EMAIL_COLUMN = textColumn("email", "Email", 220, ({ email }) => email);

const COLUMNS: TrafficColumn[] = [
  column("name", "Name", 220, NameCell, extractCustomerName),
  EMAIL_COLUMN,
  column("activity", "Activity", 160, TrafficStatusCell, (customer) =>
    ACTIVITY_ORDER.indexOf(getTrafficActivity(customer)),
  ),
  column("last-page", "Last page", 200, LastPageCell),
  ...STORE_COLUMNS,
  { ...column("time-on-pages", "Time on pages", 140, TimeOnPagesCell, getNegatedStart), sortDescFirst: false },
  column(
    "teammate",
    "Chatting with",
    170,
    TeammateCell,
    (customer) => readCustomerChat(customer)?.users.find(isAssignee)?.name,
  ),
  column("teams", "Teams", 160, TeamsCell),
  column("location", "Location", 200, LocationCell, (customer) => getVisit(customer)?.geolocation?.country),
  textColumn("visits", "Visits", 90, ({ statistics }) => statistics?.visits_count),
  textColumn("came-from", "Came from", 160, (customer) => extractHostname(getVisit(customer)?.referrer ?? "")),
  column("device", "Device", 100, DeviceCell, (customer) => readPlatform(customer).device),
  column(
    "operating-system",
    "Operating system",
    170,
    OperatingSystemCell,
    (customer) => readPlatform(customer).system.name,
  ),
  column("browser", "Browser", 190, BrowserCell, (customer) => readPlatform(customer).browser.name),
  textColumn("ip", "IP address", 140, (customer) => getVisit(customer)?.ip),
];

export const BUILT_IN_COLUMN_KEYS: ReadonlySet<string> = new Set(COLUMNS.map(({ key }) => key));

export function getCatalogueColumns({ hasStore, isEmailHidden }: Record<"hasStore" | "isEmailHidden", boolean>) {
  const hidden = [...(hasStore ? [] : STORE_COLUMNS), ...(isEmailHidden ? [EMAIL_COLUMN] : [])];
  return COLUMNS.filter((candidate) => !hidden.includes(candidate));
}

export function createFieldColumn(definition: CustomerPropertyDefinition): TrafficColumn {
  const read = (customer: Customer) => resolveCustomerFieldValue(definition.id, customer.customer_properties);
  return column(
    definition.id,
    definition.name,
    160,
    ({ customer }) => <CustomerFieldCell definition={definition} value={read(customer)} />,
    (customer) => {
      const value = read(customer);
      return typeof value === "string" || value === undefined ? value : Number(value);
    },
  );
}
