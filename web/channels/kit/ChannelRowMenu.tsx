/*
 * Offers the actions for one row of a channel's table: opening the channel's chat routing and
 * disconnecting the row's asset. Routing is handled here by navigation, whereas disconnecting is
 * handed to the parent.
 */
import { useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";

interface ChannelRowMenuProps {
  channel: ChatChannel;
  /** Names the number, page, account or bot for assistive technology. */
  name: string;
  /**
   * Disables the button that opens the menu, which puts both options out of reach.
   */
  disabled?: boolean;
  /**
   * Runs as soon as the option is chosen, with no question asked here. A parent that wants a
   * confirmation shows it itself, as the Instagram table does with its modal.
   */
  onDisconnect: () => void;
}

export function ChannelRowMenu({ channel, name, disabled, onDisconnect }: ChannelRowMenuProps) {
  const navigate = useNavigate();
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      floatingStrategy="fixed"
      aria-label={`${name} actions`}
      triggerRenderer={
        <Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`Open ${name} actions`} disabled={disabled} />
      }
      options={[
        {
          key: "chat-routing",
          element: <ListItem leftNode={<Icon source={ArrowsShuffle} size="small" />}>Chat routing</ListItem>,
          // Navigating may return a promise; void discards it, so the handler returns nothing.
          onClick: () => void navigate(chatRoutingPaths.list(channel)),
        },
        {
          key: "disconnect",
          kind: "warning",
          element: <ListItem leftNode={<Icon source={PlugDisconnected} size="small" />}>Disconnect</ListItem>,
          onClick: onDisconnect,
        },
      ]}
    />
  );
}
