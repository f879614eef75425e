/*
 * Lists the Facebook pages and owns the disconnect dialog for all rows. A row's menu doesn't
 * disconnect by itself: it stores its row in `leaving`, which opens the dialog, and closing the
 * dialog clears it. The first row's id is passed to the action cells, as only that row may show
 * the connect guide.
 */
import { useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { messengerChatLink } from "@/services/channels/channel-links";
import { useDisconnectFanpage } from "@/services/messenger/connected-fanpages.update";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { AssetCell, ChannelTable, NoTest } from "../kit/ChannelTable";
import { ChannelTestPopover } from "../kit/ChannelTestPopover";
import { ConnectionStatus } from "../kit/ConnectionStatus";
import { DisconnectModal } from "../kit/DisconnectModal";
import { FacebookPageConnectCell } from "./FacebookPageConnectCell";
import type { MessengerPage } from "./messenger-pages";

function FacebookPageOpenCell({ row }: { row: MessengerPage }) {
  // Read before the early return below, because a hook has to run on every render, whatever the
  // status.
  const firstId = useSettingsStore((state) => state.channelTestGuide.messenger.firstConnectedAssetId);
  if (row.status !== "connected") return <NoTest />;
  return (
    <ChannelTestPopover channel="messenger" link={messengerChatLink(row.pageId)} hasGuide={row.pageId === firstId} />
  );
}

export function FacebookPagesTable({ rows }: { rows: MessengerPage[] }) {
  // Holds the row itself and not just its id, so the dialog keeps its page name even if a refresh
  // changes or drops that row.
  const [leaving, setLeaving] = useState<MessengerPage>();
  const disconnect = useDisconnectFanpage();
  return (
    <>
      <ChannelTable
        header="Facebook page"
        rows={rows}
        getRowId={({ pageId }) => pageId}
        renderAsset={({ pageName }) => <AssetCell title={pageName} avatar={<Avatar type="text" text={pageName} />} />}
        renderStatus={({ status }) => <ConnectionStatus status={status} />}
        renderOpen={(row) => <FacebookPageOpenCell row={row} />}
        renderActions={(row) => (
          <FacebookPageConnectCell row={row} firstPageId={rows[0]?.pageId} onOpenModal={() => setLeaving(row)} />
        )}
      />
      {leaving && (
        <DisconnectModal
          channel="messenger"
          title={`Disconnect ${leaving.pageName}?`}
          errorMessage="Page failed to disconnect!"
          onDisconnect={() => disconnect.mutateAsync({ id: leaving.pageId })}
          onClose={() => setLeaving(undefined)}
        >
          Only the Facebook page admin can reconnect it.
        </DisconnectModal>
      )}
    </>
  );
}
