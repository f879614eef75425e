/*
 * Lists WhatsApp numbers with their status, a test link and the one action that suits each row.
 * The numbers are first turned into rows, and helpers from the same module decide label, action
 * and whether the test is offered. Row actions open a dialog by storing its kind and the row's id;
 * the row itself is looked up again on each render, so the dialogs follow fresh data. Closing a
 * dialog clears that single state.
 */
import { useMemo, useState } from "react";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { whatsAppChatLink, whatsAppManagerUrl } from "@/services/channels/channel-links";
import { useDisconnectWhatsAppNumber } from "@/services/whatsapp/phone-numbers.update";
import type { WhatsAppPhoneNumber } from "@/services/whatsapp/whatsapp.types";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { ChannelRowMenu } from "../kit/ChannelRowMenu";
import { AssetCell, ChannelTable, NoTest } from "../kit/ChannelTable";
import { ChannelTestPopover } from "../kit/ChannelTestPopover";
import { DisconnectModal } from "../kit/DisconnectModal";
import { WhatsAppConnectButton } from "./sign-up/WhatsAppConnectButton";
import { WhatsAppVerifyButton } from "./verification/WhatsAppVerifyButton";
import { WhatsAppVerifyCodeDialog } from "./verification/WhatsAppVerifyCodeDialog";
import styles from "./whatsapp.module.css";
import {
  getRowAction,
  getStatusLabel,
  isConnectedHere,
  toWhatsAppNumberRows,
  type WhatsAppNumberRow,
} from "./whatsapp-number-rows";

/**
 * A row without a label shows a dash, so the cell isn't left empty.
 */
function renderStatus(row: WhatsAppNumberRow) {
  const label = getStatusLabel(row);
  return label ? <Pill {...label} /> : "-";
}

export function WhatsAppNumbersTable({ numbers }: { numbers: WhatsAppPhoneNumber[] }) {
  const rows = useMemo(() => toWhatsAppNumberRows(numbers), [numbers]);
  // A single value holds the dialog, so verifying and disconnecting can't be open together.
  const [dialog, setDialog] = useState<{ kind: "disconnect" | "verify"; id: string }>();
  // The test guide goes only to the row with this id, not to each connected number.
  const firstId = useSettingsStore((state) => state.channelTestGuide.whatsapp.firstConnectedAssetId);
  const disconnect = useDisconnectWhatsAppNumber();
  // Undefined both when no dialog is open and when its number has left the list; the check before
  // the return tells these cases apart.
  const subject = rows.find(({ id }) => id === dialog?.id);
  const close = () => setDialog(undefined);

  // Verifying opens a dialog only if none is open, while disconnecting sets it directly, as it
  // follows a click at once.
  function renderActions(row: WhatsAppNumberRow) {
    switch (getRowAction(row)) {
      case "verify":
        // The code request is awaited first, and by then the user may have opened another dialog.
        return (
          <WhatsAppVerifyButton
            row={row}
            onOpenVerifyModal={(id) => setDialog((open) => open ?? { kind: "verify", id })}
          />
        );
      case "connect":
        return <WhatsAppConnectButton row={row} />;
      case "menu":
        // The menu is named by the phone number when the display name is missing or an empty
        // string.
        return (
          <ChannelRowMenu
            channel="whatsapp"
            name={row.displayName || row.phoneNumber}
            onDisconnect={() => setDialog({ kind: "disconnect", id: row.id })}
          />
        );
      default:
        return null;
    }
  }

  // When the number has gone, the leftover state is cleared during rendering, and React renders
  // again at once. This can't loop, as the dialog is then undefined. If it stayed, the dialog
  // would reappear with the number, and a later verification couldn't open, since it gives way to
  // a dialog already set.
  if (dialog && !subject) close();

  return (
    <>
      <ChannelTable
        header="Phone number"
        rows={rows}
        getRowId={({ id }) => id}
        renderAsset={(row) => <AssetCell title={row.phoneNumber} subtitle={row.displayName} />}
        renderStatus={renderStatus}
        renderOpen={(row) =>
          isConnectedHere(row) ? (
            <ChannelTestPopover
              channel="whatsapp"
              link={whatsAppChatLink(row.phoneNumber)}
              hasGuide={row.id === firstId}
            />
          ) : (
            <NoTest />
          )
        }
        renderActions={renderActions}
      />
      <Text as="div" size="sm" className={styles.hint}>
        Change a number's name or check its limits in{" "}
        <ExternalLink href={whatsAppManagerUrl()}>WhatsApp Manager</ExternalLink>.
      </Text>
      {subject && dialog?.kind === "verify" && (
        <WhatsAppVerifyCodeDialog phoneNumber={subject.phoneNumber} phoneNumberId={subject.id} onClose={close} />
      )}
      {subject && dialog?.kind === "disconnect" && (
        <DisconnectModal
          channel="whatsapp"
          title={`Disconnect ${subject.phoneNumber}?`}
          errorMessage="Phone number failed to disconnect!"
          onDisconnect={() => disconnect.mutateAsync({ id: subject.id })}
          onClose={close}
        >
          Messages to this number will no longer appear in your inbox.
        </DisconnectModal>
      )}
    </>
  );
}
