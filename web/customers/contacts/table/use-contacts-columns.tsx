/*
 * Defines the columns of the contacts table, tying each sort key to a header, a width and a cell.
 * Two helpers hold the shared settings, and the hook decides which columns exist from the hidden
 * contact data and the store's status. The bans are requested here, once for the whole table, and
 * reach each name cell as a plain flag.
 */
import { useMemo } from "react";
import type { TableColumn } from "@/design-system/table/table.types";
import { formatNumber } from "@/foundation/format/numbers";
import type { Customer } from "@/services/agent-chat/customer.types";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import { findCustomerBan } from "@/services/configuration/use-is-customer-banned";
import { useCustomerEmailHidden, useCustomerPhoneHidden } from "@/services/customer-data/hidden-contact-data";
import type { CustomerSortKey } from "@/services/customer-data/merged-customers.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { useEcommerceStatus } from "@/services/store-orders/use-sales-tracking";
import styles from "./ContactsTable.module.css";
import { ContactCell, CountryCell, LastActivityCell, NameCell } from "./contact-cells";

type Column = TableColumn<Customer>;

/**
 * The key is also what the list is sorted by, so its type admits only sortable properties. The
 * initial width doubles as the minimum, so resizing can't make a column narrower than it starts.
 * Last activity sorts descending first, putting the latest on top.
 */
const column = (key: CustomerSortKey, header: string, size: number, renderCell: Column["renderCell"]): Column => ({
  ...{ key, header, size, renderCell },
  resizeMinSize: size,
  sortable: true,
  sortDescFirst: key === "last_activity",
});

/**
 * The spread has to come first, so that the settings below it replace those of the basic column.
 * Customers without statistics show 0 rather than a blank.
 */
const countColumn = (key: Extract<CustomerSortKey, `${string}_count`>, header: string): Column => ({
  ...column(key, header, 140, ({ statistics }) => formatNumber(statistics?.[key] ?? 0)),
  sortDescFirst: true,
  rightAlignHeader: true,
  cellClassName: styles.count,
});

export function useContactsColumns(): Column[] {
  const isEmailHidden = useCustomerEmailHidden();
  const isPhoneHidden = useCustomerPhoneHidden();
  // While the status is loading or unavailable the comparison gives false, so the orders column
  // appears only after a confirmed answer.
  const hasStore = useEcommerceStatus().data?.enabled === true;
  const { hasPermission } = usePermissionState(Permission.ViewBannedCustomers);
  // Agents who may not view bans don't trigger the request.
  const { data: bans } = customerBansQuery.useQuery(undefined, { enabled: hasPermission });
  // The array keeps its identity until one of these inputs changes, which spares the table new
  // columns on every render. A hidden column leaves `false` in its place, and the filter removes
  // it.
  return useMemo(
    () =>
      [
        column("name", "Name", 200, (one) => (
          <NameCell customer={one} isBanned={Boolean(findCustomerBan(bans, one))} />
        )),
        !isEmailHidden && column("email", "Email", 300, (one) => <ContactCell customer={one} field="email" />),
        !isPhoneHidden && column("phone_number", "Phone", 200, (one) => <ContactCell customer={one} field="phone" />),
        column("country", "Country", 120, (one) => <CountryCell customer={one} />),
        column("last_activity", "Last active", 200, (one) => <LastActivityCell customer={one} />),
        countColumn("threads_count", "Chats"),
        countColumn("tickets_count", "Tickets"),
        countColumn("visits_count", "Visits"),
        hasStore && countColumn("orders_count", "Orders"),
      ].filter((entry) => entry !== false),
    [bans, isEmailHidden, isPhoneHidden, hasStore],
  );
}
