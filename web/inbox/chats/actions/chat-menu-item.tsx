/*
 * Builds chat menu entries in the shape that the action menu takes: a key, a rendered row and the
 * caller's options. The two ready-made items go through the same builder and add only a click
 * handler, one opening a modal through the inbox store, the other copying a link and reporting the
 * result in a toast.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { showToast } from "@/design-system/toast/toasts";
import { copyToClipboard } from "@/foundation/files/clipboard";
import { toPublicAppUrl } from "@/foundation/links/normalize-url";
import { BASENAME } from "@/foundation/links/strip-basename";
import type { IconComponent } from "@/icons/icon-component";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Link } from "@/icons/lib/Link";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/**
 * The builder accepts these keys alone, so a mistyped one fails to compile.
 */
export type ChatActionMenuKey =
  | "pickFromQueue"
  | "autoAssign"
  | "openChat"
  | "assignToMe"
  | "stopSupervising"
  | "superviseChat"
  | "takeOverChat"
  | "transfer"
  | "createTicket"
  | "summarize"
  | "sendTranscript"
  | "closeChat"
  | "archiveChat"
  | "banThisCustomer"
  | "unbanThisCustomer"
  | "copyChatLink";

export function createChatMenuItem(
  key: ChatActionMenuKey,
  icon: IconComponent,
  label: string,
  option: Omit<ActionMenuOption, "key" | "element">,
): ActionMenuOption {
  // The options are spread last and would replace `key` and `element`, which is why their type
  // leaves both out.
  return { key, element: <ListItem leftNode={<Icon source={icon} />}>{label}</ListItem>, ...option };
}

export const createSendTranscriptItem = (chatId: string, threadId: string) =>
  createChatMenuItem("sendTranscript", EmailLetter, "Send transcript", {
    // Reads the store at the click instead of through a hook, so the item can be built outside a
    // component.
    onClick: () =>
      useInboxChatsStore.getState().openModal({ type: InboxChatModalType.SendTranscript, props: { chatId, threadId } }),
  });

/** Copies a URL that opens in a browser, even from the desktop application. */
export const createCopyChatLinkItem = (path: string) =>
  createChatMenuItem("copyChatLink", Link, "Copy chat link", {
    async onClick() {
      // The query is appended as text, so `path` must not bring one of its own.
      const url = new URL(`${BASENAME}${path}?shared=true`, toPublicAppUrl(location.href));
      if (await copyToClipboard(url.href)) showToast({ kind: "success", content: "Chat link copied." });
      else showToast({ kind: "error", content: "Couldn't copy the chat link." });
    },
  });
