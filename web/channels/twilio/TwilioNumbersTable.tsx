import { sortBy } from "es-toolkit";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import type { TwilioPhoneNumber } from "@/services/twilio/twilio.types";
import { useDisableTwilioNumber, useEnableTwilioNumber } from "@/services/twilio/twilio.update";
import { ChannelGuide } from "../kit/ChannelGuide";
import { ChannelRowMenu } from "../kit/ChannelRowMenu";
import { AssetCell, ChannelTable } from "../kit/ChannelTable";
import { ConnectionStatus } from "../kit/ConnectionStatus";
import { DisconnectModal } from "../kit/DisconnectModal";
import { useTrackedAction } from "../kit/use-tracked-action";

interface TwilioNumbersTableProps {
  phoneNumbers: TwilioPhoneNumber[];
  showUserGuide: boolean;
  onDismissUserGuide: () => void;
  onConnectStarted: () => void;
}

export function TwilioNumbersTable({
  phoneNumbers,
  showUserGuide,
  onDismissUserGuide,
  onConnectStarted,
}: TwilioNumbersTableProps) {
  const rows = sortBy(phoneNumbers, [({ enabled }) => (enabled ? 0 : 1)]);
  const [leaving, setLeaving] = useState<TwilioPhoneNumber>();
  const enable = useEnableTwilioNumber();
  const disable = useDisableTwilioNumber();
  const tracked = useTrackedAction("twilio");
  const { run } = useAsyncAction();
  const connectingSid = enable.isPending ? enable.variables.sid : undefined;

  function connect(number: TwilioPhoneNumber): void {
    const { sid, phone_number, group_id } = number;
    onConnectStarted();
    void run(() => tracked("connect", enable.mutateAsync({ sid, data: { group_id: group_id ?? 0 } })), {
      errorMessage: `Couldn't connect ${phone_number}.`,
      retryLabel: "Retry",
      onRetry: () => connect(number),
    });
  }

  function renderActions(number: TwilioPhoneNumber) {
    const isConnecting = number.sid === connectingSid;
    const disabled = disable.isPending || (enable.isPending && !isConnecting);
    if (number.enabled) {
      return (
        <ChannelRowMenu
          channel="twilio"
          name={number.phone_number}
          disabled={disabled}
          onDisconnect={() => setLeaving(number)}
        />
      );
    }
    return (
      <ChannelGuide
        isVisible={showUserGuide && number === rows[0]}
        title="Connect your phone numbers"
        text="Start receiving and replying to text messages right from your inbox."
        placement="left-start"
        onDismiss={onDismissUserGuide}
      >
        <Button size="sm" loading={isConnecting} disabled={disabled} onClick={() => connect(number)}>
          Connect
        </Button>
      </ChannelGuide>
    );
  }

  return (
    <>
      <ChannelTable
        header="Phone number"
        size="medium"
        rows={rows}
        getRowId={({ sid }) => sid}
        renderAsset={({ phone_number }) => <AssetCell title={formatPhoneNumber(phone_number)} />}
        renderStatus={({ enabled }) => <ConnectionStatus status={enabled ? "connected" : "not-connected"} />}
        renderActions={renderActions}
      />
      {leaving && (
        <DisconnectModal
          channel="twilio"
          title={`Disconnect ${formatPhoneNumber(leaving.phone_number)}?`}
          errorMessage={`Couldn't disconnect ${leaving.phone_number}.`}
          onDisconnect={() => disable.mutateAsync({ sid: leaving.sid })}
          onClose={() => setLeaving(undefined)}
        >
          Messages to this number will no longer appear in your inbox.
        </DisconnectModal>
      )}
    </>
  );
}
