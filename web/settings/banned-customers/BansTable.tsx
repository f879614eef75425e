/*
 * Shows bans as table rows and lets whoever has the permission lift one. The columns are defined
 * once at module level, and the Unban column is added only for those who may use it. Its button
 * puts the ban into state, which opens the confirmation dialog and supplies its request; closing
 * the dialog clears that state.
 */
import { useMemo, useState } from "react";
import { Link } from "react-router";
import { UnbanModal } from "@/customer-details/ban/UnbanCustomerModal";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { Info } from "@/icons/lib/Info";
import type { CustomerBan } from "@/services/configuration/customer-bans.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import styles from "./BannedCustomersPage.module.css";

/**
 * A ban without a customer id counts as made by hand and gets an icon that explains it. The icon
 * takes keyboard focus, so the tooltip isn't limited to the mouse. A missing address is shown as
 * "-".
 */
function IpCell({ ip, customer_id }: CustomerBan) {
  return (
    <div className={styles.inline}>
      <OverflowTooltipText text={ip || "-"} />
      {!customer_id && (
        <Tooltip
          kind="invert"
          placement="top"
          portal
          triggerClassName={styles.inline}
          triggerRenderer={<Icon source={Info} size="small" tabIndex={0} aria-label="Manual IP ban" />}
        >
          This IP address was banned manually, not from a chat.
        </Tooltip>
      )}
    </div>
  );
}

/**
 * A missing agent and an agent without a name both give "-". The avatar is hidden from screen
 * readers because the name follows as text.
 */
function AgentCell({ agent }: CustomerBan) {
  if (!agent?.name) return "-";
  return (
    <div className={styles.inline}>
      <Avatar size="2xs" type={agent.avatar ? "image" : "text"} src={agent.avatar} text={agent.name} aria-hidden />
      <OverflowTooltipText text={agent.name} />
    </div>
  );
}

/**
 * The key serves both as the column's key and as the field to read from the ban, hence its narrow
 * type.
 */
const dateColumn = (key: "created_at" | "expires_at", header: string): TableColumn<CustomerBan> => ({
  key,
  header,
  size: 120,
  renderCell: (ban) => formatDate(ban[key], DateFormat.DateOnlyMedium),
});

const COLUMNS: TableColumn<CustomerBan>[] = [
  { key: "ip", header: "IP address", size: 142, fullWidth: true, renderCell: (ban) => <IpCell {...ban} /> },
  dateColumn("created_at", "Start date"),
  dateColumn("expires_at", "End date"),
  { key: "agent_id", header: "Banned by", size: 90, fullWidth: true, renderCell: (ban) => <AgentCell {...ban} /> },
  {
    key: "thread_id",
    header: "Chat ID",
    size: 112,
    // Only a ban that carries a thread id gets a link to the chat archive.
    renderCell: ({ thread_id: threadId }) =>
      threadId ? (
        <Link className={styles.link} to={buildChatArchiveLink({ threadId })}>
          {threadId}
        </Link>
      ) : (
        "-"
      ),
  },
];

/**
 * The shared row menu settings are spread first, so the size and the cell given here win over
 * them.
 */
const unbanColumn = (onUnban: (ban: CustomerBan) => void): TableColumn<CustomerBan> => ({
  ...ROW_MENU_COLUMN,
  size: 104,
  renderCell: (ban) => (
    <Button kind="secondary" size="sm" aria-label={`Unban ${ban.ip || "customer"}`} onClick={() => onUnban(ban)}>
      Unban
    </Button>
  ),
});

export function BansTable({ bans }: { bans: CustomerBan[] }) {
  const canUnban = usePermission(Permission.PerformUnbanCustomer);
  const [banToLift, setBanToLift] = useState<CustomerBan>();
  // Copies COLUMNS rather than pushing to it, since the array is shared by every table instance.
  // The state setter is stable, so the permission is the only dependency.
  const columns = useMemo(() => (canUnban ? [...COLUMNS, unbanColumn(setBanToLift)] : COLUMNS), [canUnban]);
  // The row id joins address and customer id, so two customers banned at one address stay separate
  // rows. The request names the address whenever there is one and falls back to the customer id,
  // so a ban that has both is lifted by its address.
  return (
    <>
      <Table size="large" data={bans} columns={columns} getRowId={({ ip, customer_id }) => `${ip} ${customer_id}`} />
      {banToLift && (
        <UnbanModal
          customerName={banToLift.ip || null}
          unbanCustomerRequest={banToLift.ip ? { ip: banToLift.ip } : { customer_id: banToLift.customer_id ?? "" }}
          onClose={() => setBanToLift(undefined)}
        />
      )}
    </>
  );
}
