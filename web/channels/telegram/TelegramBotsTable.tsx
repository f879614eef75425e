import { useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { telegramBotLink, toBareUsername } from "@/services/channels/channel-links";
import { TelegramBotStatus } from "@/services/telegram/telegram.types";
import { useDisconnectTelegramBot } from "@/services/telegram/telegram-bots.update";
import { ChannelRowMenu } from "../kit/ChannelRowMenu";
import { AssetCell, ChannelTable } from "../kit/ChannelTable";
import { ChannelTestPopover } from "../kit/ChannelTestPopover";
import { ConnectionStatus } from "../kit/ConnectionStatus";
import { DisconnectModal } from "../kit/DisconnectModal";
import { ConnectBotModal } from "./ConnectBotModal";
import type { TelegramBotRow } from "./telegram-bot-rows";

const getTestLink = ({ status, username }: TelegramBotRow) =>
  status === TelegramBotStatus.Connected ? telegramBotLink(username) : undefined;

const getHandle = ({ username }: TelegramBotRow) => `@${toBareUsername(username)}`;

function TelegramBotOpenCell({ row, isFirstRow }: { row: TelegramBotRow; isFirstRow: boolean }) {
  const link = getTestLink(row);
  if (link) return <ChannelTestPopover channel="telegram" link={link} hasGuide={isFirstRow} />;
  return (
    <Button size="sm" disabled>
      Open
    </Button>
  );
}

export function TelegramBotsTable({ rows }: { rows: TelegramBotRow[] }) {
  const [leaving, setLeaving] = useState<TelegramBotRow>();
  const [reconnectBotId, setReconnectBotId] = useState<number>();
  const disconnect = useDisconnectTelegramBot();
  const firstEligibleBotId = rows.find(getTestLink)?.botId;
  return (
    <>
      <ChannelTable
        header="Bot"
        rows={rows}
        getRowId={({ botId }) => botId}
        renderAsset={(row) => (
          <AssetCell
            title={row.displayName}
            subtitle={getHandle(row)}
            avatar={<Avatar type="text" text={row.displayName} />}
          />
        )}
        renderStatus={({ status }) => <ConnectionStatus status={status} />}
        renderOpen={(row) => <TelegramBotOpenCell row={row} isFirstRow={row.botId === firstEligibleBotId} />}
        renderActions={(row) => (
          <>
            {row.status === TelegramBotStatus.Disconnected && (
              <Button size="sm" onClick={() => setReconnectBotId(row.botId)}>
                Reconnect
              </Button>
            )}
            <ChannelRowMenu channel="telegram" name={row.displayName} onDisconnect={() => setLeaving(row)} />
          </>
        )}
      />
      {reconnectBotId !== undefined && (
        <ConnectBotModal
          reconnectBotId={reconnectBotId}
          location="settings"
          placement="asset_table"
          onClose={() => setReconnectBotId(undefined)}
        />
      )}
      {leaving && (
        <DisconnectModal
          channel="telegram"
          title={`Disconnect ${leaving.displayName}?`}
          successMessage={`${leaving.displayName} (${getHandle(leaving)}) disconnected.`}
          errorMessage={`Couldn't disconnect ${leaving.displayName}.`}
          onDisconnect={() => disconnect.mutateAsync({ bot_id: leaving.botId })}
          onClose={() => setLeaving(undefined)}
        >
          Messages to this bot will no longer appear in your inbox.
        </DisconnectModal>
      )}
    </>
  );
}
