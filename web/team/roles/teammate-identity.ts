import type { AvatarProps } from "@/design-system/avatar/Avatar";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { Account } from "@/services/accounts/accounts.types";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";

/** Chats know a teammate by the e-mail address in lower case, whereas the account may have capitals. */
export const getAgentId = ({ email }: Pick<Account, "email">): string => email.toLowerCase();

export const getDisplayName = ({ name, email }: Pick<Account, "name" | "email">): string => name || email;

/** A bot is never offline: it either accepts chats or doesn't. */
export const getBotStatus = (status: RoutingStatus | undefined): RoutingStatus =>
  status === RoutingStatus.AcceptingChats ? status : RoutingStatus.NotAcceptingChats;

export function getAvatarProps({ name, avatar: src }: { name: string; avatar?: string }) {
  return { type: src ? "image" : "text", src, text: name, alt: `${name} avatar` } satisfies AvatarProps;
}

export const getAccountAvatar = (account: Account) =>
  getAvatarProps({ name: getDisplayName(account), avatar: account.properties.avatar_url });

export function toAccountOption(account: Account): PickerOption {
  const { type, src } = getAccountAvatar(account);
  return {
    key: account.account_id,
    name: getDisplayName(account),
    secondaryText: account.email,
    avatar: { type, src },
  };
}
