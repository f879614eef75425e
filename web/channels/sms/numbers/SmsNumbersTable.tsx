/*
 * Lists the phone numbers, followed by the purchases that are still pending, and offers the
 * actions for each number. The table measures its own element, and that width picks one of four
 * layouts, which fold more content into the number cell as space shrinks. Pending rows share the
 * columns but can't be selected and have no actions. Disconnecting starts in the row menu, which
 * stores the row, and is carried out from the modal that this opens.
 */
import { type ReactNode, useCallback, useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { Sms } from "@/icons/lib/Sms";
import { useCancelSmsPhoneNumber } from "@/services/sms/phone-numbers/phone-numbers.cancel";
import { type SmsPhoneNumberRow, toSmsPhoneNumberRow } from "@/services/sms/phone-numbers/sms-phone-number-row";
import type { SmsPhoneNumber, SmsResourceRequest } from "@/services/sms/sms.types";
import { DisconnectModal } from "../../kit/DisconnectModal";
import styles from "./SmsNumbersTable.module.css";
import { getSmsStatusDisplay, SMS_ACTION_LABELS, SmsStatusPill } from "./sms-number-status";
import { useSmsRoutingRuleAssignment, useSmsStatusAction } from "./use-sms-status-action";

/** The table's own width decides, since the details panel takes a part of the window. */
function getLayout(width: number) {
  // The bounds are inclusive: 720 is wide, 719 medium, 569 compact and 429 narrow. A missing
  // element counts as 0, which is narrow.
  if (width >= 720) return "wide";
  if (width >= 570) return "medium";
  return width >= 430 ? "compact" : "narrow";
}

/**
 * A pending row has no phone number yet. Comparing `status` with `pending` tells the two shapes
 * apart, so code has to do that before it reads `phoneNumber` or offers an action.
 */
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

/**
 * For the medium layout, which has no country column.
 */
const renderNumberWithCountry = (row: Row) => (
  <div>
    {renderNumber(row)}
    <Text as="div" size="sm" className={styles.muted}>
      {row.country}
    </Text>
  </div>
);

/**
 * For the compact layout, where this cell is the only one besides the actions and so has to carry
 * the status too.
 */
const renderNumberAboveStatus = (row: Row) => (
  <div className={styles.stack}>
    <div className={styles.line}>
      {renderNumber(row)}
      <Text size="sm" className={styles.muted}>
        {row.country}
      </Text>
    </div>
    {renderStatus(row)}
  </div>
);

/**
 * For the narrow layout. The status button moves in here because the actions column then has room
 * for the menu alone.
 */
const renderStacked = (row: Row) => (
  <div className={styles.stack}>
    {renderNumberWithCountry(row)}
    {renderStatus(row)}
    {row.status !== "pending" && <StatusActionButton row={row} />}
  </div>
);

/**
 * Has no `renderCell`, because each layout adds its own. The key stays the same in all four.
 */
const NUMBER_COLUMN = { key: "phone-number", header: "Phone number", size: 150, fullWidth: true, resizeMinSize: 150 };
const STATUS_COLUMN = { key: "status", header: "Status", size: 215, resizeMinSize: 160, renderCell: renderStatus };

/**
 * Typed by what `getLayout` returns, so a new layout name without columns fails to compile.
 * Country and status each lose their column at one step down, and their content moves into the
 * number cell. The actions column is added during rendering, since it needs the component's state.
 */
const COLUMNS: Record<ReturnType<typeof getLayout>, TableColumn<Row>[]> = {
  wide: [
    {
      key: "country",
      header: "Country",
      size: 140,
      fullWidth: true,
      resizeMinSize: 140,
      renderCell: (row) => row.country,
    },
    { ...NUMBER_COLUMN, renderCell: renderNumber },
    STATUS_COLUMN,
  ],
  medium: [{ ...NUMBER_COLUMN, renderCell: renderNumberWithCountry }, STATUS_COLUMN],
  compact: [{ ...NUMBER_COLUMN, renderCell: renderNumberAboveStatus }],
  narrow: [{ ...NUMBER_COLUMN, renderCell: renderStacked }],
};

export function SmsNumbersTable({ phoneNumbers, requests, selectedId, onSelect }: SmsNumbersTableProps) {
  // Keeps the whole row instead of a flag, because the modal needs the phone number for its title
  // and the id for the cancellation. Undefined means that no modal is open.
  const [toDisconnect, setToDisconnect] = useState<SmsPhoneNumberRow>();
  const cancel = useCancelSmsPhoneNumber();
  // Wide is only the starting value, until the observer reports a width.
  const [layout, setLayout] = useState<keyof typeof COLUMNS>("wide");
  // Needs a stable identity. React detaches and reattaches a ref callback that has changed, so
  // without `useCallback` each render would start observing again.
  const measure = useCallback(
    (element: HTMLDivElement | null) =>
      sharedResizeObserver.observe(element, () => setLayout(getLayout(element?.offsetWidth ?? 0))),
    [],
  );

  // The prefix keeps the id of a request apart from those of the numbers: request "1" becomes
  // "pending:1". It is a row id only and must not reach the service or the path of a number.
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
  // Built on each render, as its width and content follow the layout. At 200 it holds the status
  // button and the menu, at 76 just the menu.
  const actionsColumn: TableColumn<Row> = {
    key: "actions",
    header: "Actions",
    rightAlignHeader: true,
    size: layout === "narrow" ? 76 : 200,
    // A pending row yields false, which React renders as an empty cell.
    renderCell: (row) =>
      row.status !== "pending" && (
        <ActionsCell row={row} onDisconnect={() => setToDisconnect(row)}>
          {layout !== "narrow" && <StatusActionButton row={row} />}
        </ActionsCell>
      ),
  };

  // A click on a pending row is ignored, as there is no number to open. The highlighted set holds
  // the selected id, or nothing while no number is chosen.
  return (
    <div ref={measure}>
      <Table
        size={layout === "wide" ? "medium" : "large"}
        data={rows}
        columns={[...COLUMNS[layout], actionsColumn]}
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

/**
 * The hook runs before the early return because hooks can't be conditional. A status without an
 * action shows no button.
 */
function StatusActionButton({ row: { id, status } }: { row: SmsPhoneNumberRow }) {
  const runAction = useSmsStatusAction(id);
  const { action } = getSmsStatusDisplay(status);
  if (!action) return null;
  return (
    <Button size="sm" onClick={() => runAction(action)}>
      {SMS_ACTION_LABELS[action]}
    </Button>
  );
}

interface ActionsCellProps {
  row: SmsPhoneNumberRow;
  /**
   * Only opens the confirmation; the number is cancelled once the modal calls its own
   * `onDisconnect`.
   */
  onDisconnect: () => void;
  /** Shown before the menu. */
  children: ReactNode;
}

/**
 * A component of its own, so that each row can call the routing hook for its id; a plain
 * `renderCell` function isn't a place for hooks.
 */
function ActionsCell({ row: { id, phoneNumber }, onDisconnect, children }: ActionsCellProps) {
  const navigate = useNavigate();
  const routing = useSmsRoutingRuleAssignment(id);
  // A click in the menu or on the status button would otherwise bubble up to the row and select
  // the number as well.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: it only keeps its clicks from the row.
    <div className={styles.actions} onClick={(event) => event.stopPropagation()}>
      {children}
      <RowMenu
        subject={phoneNumber}
        menuLabel={`${phoneNumber} actions`}
        triggerLabel={`Open ${phoneNumber} actions`}
        actions={[
          {
            key: "keywords",
            icon: Sms,
            label: "Keyword replies",
            onClick: () => navigate(smsPaths.keywordReplies(id)),
          },
          {
            key: "routing",
            icon: ArrowsShuffle,
            label: "Chat routing",
            disabled: routing.areRoutingRulesLoading,
            // The path comes from the routing hook, so the entry stays disabled while the rules
            // are loading.
            onClick: () => navigate(routing.path),
          },
          {
            key: "disconnect",
            icon: PlugDisconnected,
            label: "Disconnect number",
            kind: "warning",
            onClick: onDisconnect,
          },
        ]}
      />
    </div>
  );
}
