/*
 * Replaces the composer with a message when the chat's channel has an error meant for the inbox.
 * The hook picks the text and the action by the agent's permission, and the component draws them
 * and reports to the parent whether the footer is there.
 */
import { useLayoutEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { useChannelActionButton } from "@/services/channels/use-channel-action-button";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { ChatFooterBar } from "../thread/footer/ChatFooterBar";

function useChatChannelInboxError(chat: ChatSummary, channel: ChatChannel) {
  const source = chat.properties?.source;
  // SMS chats are left out, and Telegram chats too unless their source names a bot.
  const enabled = channel !== "sms" && (channel !== "telegram" || Boolean(source?.bot_id));
  const { errorConfig } = useChatChannelErrorState(channel, { enabled, source });
  const { hasPermission: isAdmin } = usePermissionState(Permission.ManageQuintaroApplications);
  const inbox = errorConfig?.inbox;
  // A supervised chat gets no footer, even if its channel has an error.
  if (!inbox || getChatType(chat) === ChatType.Supervised) return undefined;
  // Only an admin gets the action, so for others the button hook below receives undefined.
  return isAdmin ? { text: inbox.adminText, action: inbox.action } : { text: inbox.agentText };
}

interface ChannelErrorFooterProps {
  chat: ChatSummary;
  channel: ChatChannel;
  /** The parent removes the composer while the footer is shown. */
  onVisibilityChange: (isVisible: boolean) => void;
}

/** Says that a reply wouldn't reach the customer, because the chat's channel is disconnected. */
export function ChannelErrorFooter({ chat, channel, onVisibilityChange }: ChannelErrorFooterProps) {
  const error = useChatChannelInboxError(chat, channel);
  const button = useChannelActionButton(error?.action);
  const isVisible = error !== undefined;
  // A layout effect runs before the browser paints, so the composer and the footer aren't seen
  // together. The cleanup also runs on unmount, which gives the composer back. The callback should
  // keep its identity between renders, or the parent is told false and then true each time.
  useLayoutEffect(() => {
    if (!isVisible) return;
    onVisibilityChange(true);
    return () => onVisibilityChange(false);
  }, [isVisible, onVisibilityChange]);
  if (!error) return null;
  return (
    <ChatFooterBar
      testId="chat-channel-inbox-error-footer"
      text={<span>{error.text}</span>}
      buttons={button && <Button kind="primary" size="sm" {...button} />}
    />
  );
}
