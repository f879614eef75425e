/*
 * Lists Instagram accounts with their status, a test popover and a menu. A row's status decides
 * both what its status cell shows and whether it offers to reconnect. Choosing to disconnect only
 * stores the row in state; the modal that this state mounts runs the mutation.
 */
import { useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { Pill } from "@/design-system/pill/Pill";
import { instagramProfileLink } from "@/services/channels/channel-links";
import { useDisconnectInstagramAccount } from "@/services/instagram/accounts.disconnect";
import { ChannelRowMenu } from "../kit/ChannelRowMenu";
import { AssetCell, ChannelTable } from "../kit/ChannelTable";
import { ChannelTestPopover } from "../kit/ChannelTestPopover";
import { ConnectionStatus } from "../kit/ConnectionStatus";
import { DisconnectModal } from "../kit/DisconnectModal";
import type { InstagramAccountRow } from "./instagram-account-rows";
import { useInstagramConnect } from "./use-instagram-connect";

/**
 * Hooks can't be called from the table's render callbacks, so the button is a component that calls
 * the connect hook for its own row. It passes the account's id, unlike the buttons that connect a
 * new account.
 */
function ReconnectButton({ accountId }: { accountId: string }) {
  const tracking = { location: "settings", placement: "asset_table" };
  const { connect, isConnecting } = useInstagramConnect({ action: "reconnect", tracking });
  return (
    <Button size="sm" loading={isConnecting} onClick={() => connect(accountId)}>
      Reconnect
    </Button>
  );
}

/**
 * Without an image the avatar shows text: the name, or the username if the name is empty. Its alt
 * is empty because the username stands beside it.
 */
const renderAccount = ({ username, name, imageUrl }: InstagramAccountRow) => (
  <AssetCell
    title={username}
    subtitle={name}
    avatar={<Avatar type={imageUrl ? "image" : "text"} src={imageUrl} text={name || username} alt="" />}
  />
);

const renderStatus = ({ status, problem }: InstagramAccountRow) =>
  status === "Connected" ? (
    <ConnectionStatus status="connected" />
  ) : (
    <Pill kind="error" value="Needs reconnect" infoTooltip={problem} />
  );

export function InstagramAccountsTable({ accounts }: { accounts: InstagramAccountRow[] }) {
  // The row whose disconnection awaits confirmation; undefined keeps the modal closed. The whole
  // row is kept, so the modal's texts don't depend on the account still being in the list.
  const [leaving, setLeaving] = useState<InstagramAccountRow>();
  const disconnect = useDisconnectInstagramAccount();
  // Only one row gets the guide. With NeedsReconnect, Connected, Connected it is the second; with
  // no connected account this is undefined and no row matches.
  const firstAccountId = accounts.find(({ status }) => status === "Connected")?.accountId;
  return (
    <>
      <ChannelTable
        header="Account"
        rows={accounts}
        getRowId={({ accountId }) => accountId}
        renderAsset={renderAccount}
        renderStatus={renderStatus}
        renderOpen={({ accountId, username }) => (
          <ChannelTestPopover
            channel="instagram"
            link={instagramProfileLink(username)}
            hasGuide={accountId === firstAccountId}
          />
        )}
        renderActions={(row) => (
          <>
            {row.status === "NeedsReconnect" && <ReconnectButton accountId={row.accountId} />}
            <ChannelRowMenu channel="instagram" name={row.username} onDisconnect={() => setLeaving(row)} />
          </>
        )}
      />
      {leaving && (
        <DisconnectModal
          channel="instagram"
          title="Disconnect account?"
          successMessage={`${leaving.username} disconnected.`}
          errorMessage="Account failed to disconnect!"
          onDisconnect={() => disconnect.mutateAsync(leaving.accountId)}
          onClose={() => setLeaving(undefined)}
        >
          Messages from {leaving.username} will no longer appear in your inbox.
        </DisconnectModal>
      )}
    </>
  );
}
