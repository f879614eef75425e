import { useCallback, useState } from "react";
import { useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import type { IconComponent } from "@/icons/icon-component";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { Sms } from "@/icons/lib/Sms";
import { useCancelSmsPhoneNumber } from "@/services/sms/phone-numbers/phone-numbers.cancel";
import { type SmsPhoneNumberRow, toSmsPhoneNumberRow } from "@/services/sms/phone-numbers/sms-phone-number-row";
import type { SmsPhoneNumber, SmsResourceRequest } from "@/services/sms/sms.types";
import { DisconnectModal } from "../../kit/DisconnectModal";
import styles from "./SmsNumbersTable.module.css";
import { getSmsStatusDisplay, SMS_ACTION_LABELS, SmsStatusPill } from "./sms-number-status";
import { useSmsRoutingRuleAssignment, useSmsStatusAction } from "./use-sms-status-action";

/** Below this width, as beside the details panel of a small window, the columns no longer fit. */
const NARROW = 720;

type Row = SmsPhoneNumberRow | { id: string; country: string; status: "pending" };

interface SmsNumbersTableProps {
  phoneNumbers: SmsPhoneNumber[];
  requests: SmsResourceRequest[];
  selectedId: string | undefined;
  onSelect: (id: string) => void;
}

const renderNumber = (row: Row) =>
  row.status === "pending" ? (
    <Text className={styles.muted}>Assigning your number…</Text>
  ) : (
    <Text semiBold>{row.phoneNumber}</Text>
  );

const renderStatus = ({ status }: Row) => <SmsStatusPill status={status} />;

const WIDE_COLUMNS: TableColumn<Row>[] = [
  {
    key: "country",
    header: "Country",
    size: 140,
    fullWidth: true,
    resizeMinSize: 140,
    renderCell: (row) => row.country,
  },
  {
    key: "phone-number",
    header: "Phone number",
    size: 160,
    fullWidth: true,
    resizeMinSize: 160,
    renderCell: renderNumber,
  },
  { key: "status", header: "Status", size: 215, resizeMinSize: 160, renderCell: renderStatus },
];

const NARROW_COLUMNS: TableColumn<Row>[] = [
  {
    key: "phone-number",
    header: "Phone number",
    size: 150,
    fullWidth: true,
    renderCell: (row) => (
      <div className={styles.stack}>
        <div>
          {renderNumber(row)}
          <Text as="div" size="sm" className={styles.muted}>
            {row.country}
          </Text>
        </div>
        {renderStatus(row)}
      </div>
    ),
  },
];

export function SmsNumbersTable({ phoneNumbers, requests, selectedId, onSelect }: SmsNumbersTableProps) {
  const [toDisconnect, setToDisconnect] = useState<SmsPhoneNumberRow>();
  const cancel = useCancelSmsPhoneNumber();
  const [isNarrow, setIsNarrow] = useState(false);
  const measure = useCallback(
    (element: HTMLDivElement | null) =>
      sharedResizeObserver.observe(element, () => setIsNarrow((element?.offsetWidth ?? 0) < NARROW)),
    [],
  );

  const rows: Row[] = [
    ...phoneNumbers.map(toSmsPhoneNumberRow),
    ...requests.map(
      ({ id, country_code }): Row => ({
        id: `pending:${id}`,
        country: getRegionNameOrCode(country_code),
        status: "pending",
      }),
    ),
  ];
  const actionsColumn: TableColumn<Row> = {
    key: "actions",
    header: "Actions",
    rightAlignHeader: true,
    size: isNarrow ? 180 : 200,
    resizeMinSize: 130,
    renderCell: (row) =>
      row.status !== "pending" && <ActionsCell row={row} onDisconnect={() => setToDisconnect(row)} />,
  };

  return (
    <div ref={measure}>
      <Table
        size="medium"
        data={rows}
        columns={[...(isNarrow ? NARROW_COLUMNS : WIDE_COLUMNS), actionsColumn]}
        getRowId={({ id }) => id}
        getRowClassName={({ status }) => (status === "pending" ? styles.pending : undefined)}
        highlightedRows={new Set(selectedId ? [selectedId] : [])}
        onRowClick={({ item }) => item.status !== "pending" && onSelect(item.id)}
      />
      {toDisconnect && (
        <DisconnectModal
          channel="sms"
          title={`Disconnect ${toDisconnect.phoneNumber}?`}
          successMessage="Number disconnected."
          errorMessage="Number failed to disconnect!"
          onDisconnect={() => cancel.mutateAsync(toDisconnect.id)}
          onClose={() => setToDisconnect(undefined)}
        >
          Texts to this number will no longer reach your inbox. The number goes back to the carrier, and you may not be
          able to get it again.
        </DisconnectModal>
      )}
    </div>
  );
}

const menuItem = (icon: IconComponent, label: string, kind?: "warning") => ({
  key: label,
  kind,
  element: (
    <ListItem kind={kind} leftNode={<Icon source={icon} size="small" />}>
      {label}
    </ListItem>
  ),
});

function ActionsCell({
  row: { id, phoneNumber, status },
  onDisconnect,
}: {
  row: SmsPhoneNumberRow;
  onDisconnect: () => void;
}) {
  const navigate = useNavigate();
  const runAction = useSmsStatusAction(id);
  const routing = useSmsRoutingRuleAssignment(id);
  const { action } = getSmsStatusDisplay(status);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: it only keeps its clicks from the row.
    <div className={styles.actions} onClick={(event) => event.stopPropagation()}>
      {action && (
        <Button size="sm" onClick={() => runAction(action)}>
          {SMS_ACTION_LABELS[action]}
        </Button>
      )}
      <ActionMenu
        portal
        placement="bottom-end"
        floatingStrategy="fixed"
        aria-label={`${phoneNumber} actions`}
        triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`Open ${phoneNumber} actions`} />}
        options={[
          { ...menuItem(Sms, "Keyword replies"), onClick: () => navigate(smsPaths.keywordReplies(id)) },
          {
            ...menuItem(ArrowsShuffle, "Chat routing"),
            disabled: routing.areRoutingRulesLoading,
            onClick: () => navigate(routing.path),
          },
          { ...menuItem(PlugDisconnected, "Disconnect number", "warning"), onClick: onDisconnect },
        ]}
      />
    </div>
  );
}
