/*
 * Renders the page that invites the user to set up a channel, or redirects to the channel's chats
 * once it is connected. The caller supplies the connection state and the button's behavior; the
 * permission check then decides whether that button or a request to an admin is shown, along with
 * the matching text.
 */
import type { ReactNode } from "react";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { Page } from "@/design-system/page/Page";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { Redirect } from "@/routing/Redirect";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useContactAdmin } from "../frame/use-contact-admin";
import { ChannelPromo } from "../kit/ChannelPromo";

/**
 * The satisfies clause makes the compiler demand an entry for each chat channel, while the texts
 * keep their own types for the lookup below. Admin texts go to those who can set the channel up,
 * agent texts to the others.
 */
const TEXTS = {
  instagram: {
    title: "Get Instagram messages as chats",
    admin: "Reply to Instagram messages from your inbox.",
    agent: "Ask an admin to set up Instagram to handle messages from your inbox.",
  },
  twilio: {
    title: "Bring SMS messages into your inbox with Twilio",
    admin: "Messages sent to your Twilio number appear as chats in Ruxo App.",
    agent: "Ask an admin to set up Twilio so you can handle text messages in Ruxo App.",
  },
  telegram: {
    title: "Turn Telegram messages into chats",
    admin: "Reply to Telegram conversations from your inbox.",
    agent: "Ask an admin to set up Telegram to handle Telegram conversations from your inbox.",
  },
  whatsapp: {
    title: "Bring WhatsApp chats into your inbox",
    admin: "Turn WhatsApp messages into chats in Ruxo.",
    agent: "Ask an admin to set up WhatsApp so you can handle social conversations in Ruxo.",
  },
  messenger: {
    title: "Bring Messenger chats into your inbox",
    admin: "Messages from your Facebook page turn into chats in Ruxo.",
    agent: "Ask an admin to set up Messenger so you can handle social conversations in Ruxo.",
  },
  sms: {
    title: "Bring text messages into your inbox",
    admin: "Get a number or bring your own, and handle texts in your inbox.",
    agent: "Ask an admin to set up SMS so you can handle text messages in Ruxo App.",
  },
} satisfies Record<ChatChannel, object>;

interface ChannelSetUpScreenProps {
  channel: ChatChannel;
  isConnected: boolean;
  /** Whether it is connected isn't known yet. */
  isLoading: boolean;
  /**
   * Used only for users who can manage channels; for others both the click handler and the loading
   * state are ignored.
   */
  button: Pick<ButtonProps, "onClick" | "loading">;
  /**
   * Rendered while loading too, so a dialog passed in here doesn't vanish when the status is being
   * read again.
   */
  children?: ReactNode;
}

/** Takes the place of a channel's chats until the channel is connected. */
export function ChannelSetUpScreen({ channel, isConnected, isLoading, button, children }: ChannelSetUpScreenProps) {
  const canManage = usePermission(Permission.ManageQuintaroApplications);
  const contactAdmin = useContactAdmin(channel, "inbox");
  // Comes after the hooks, which React needs in the same order on each render, and before the
  // loading check, so a known connection redirects even if isLoading is still true. For "sms" the
  // address ends in ?channel=sms.
  if (isConnected) return <Redirect to={`${getChatPath(channel)}?channel=${channel}`} />;

  const name = getIntegratedChatChannelName(channel);
  const { title, admin, agent } = TEXTS[channel];
  const action = canManage
    ? { ...button, children: `Set up ${name}` }
    : { onClick: contactAdmin, children: "Contact Admin" };
  // While the status loads, the page shows its title but no promo, so users of a connected channel
  // don't see an invitation flash by.
  return (
    <Page title={name}>
      {!isLoading && (
        <ChannelPromo
          {...{ channel, title }}
          description={canManage ? admin : agent}
          actions={<Button kind="primary" {...action} />}
        />
      )}
      {children}
    </Page>
  );
}
