import type { AvatarProps } from "@/design-system/avatar/Avatar";
import type { AvatarBadgeProps } from "@/design-system/avatar/AvatarBadge";
import { getAvatarColor } from "@/design-system/avatar/get-avatar-color";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { isPhoneCharacters } from "@/foundation/validation/phone-text";
import { Block } from "@/icons/lib/Block";
import { Crown } from "@/icons/lib/Crown";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getCustomerIdentity } from "@/services/agent-chat/customers/get-customer-identity";

/** A name that is only a phone number has no initials. */
export function getAvatarType(src: string | null | undefined, text: string | undefined): AvatarProps["type"] {
  if (src) return "image";
  return text && isPhoneCharacters(text) ? "icon" : "text";
}

/**
 * The props of a customer's `Avatar`: their image, or else the initial of the name that is shown. The colour comes from
 * their identity, so it's the same everywhere and outlasts a new name.
 */
export function toCustomerAvatar(
  customer: Partial<Pick<Customer, "id" | "email" | "avatar">>,
  name: string | undefined,
) {
  return {
    type: getAvatarType(customer.avatar, name),
    src: customer.avatar ?? undefined,
    text: name,
    backgroundColor: getAvatarColor(getCustomerIdentity(customer)),
  } satisfies AvatarProps;
}

const BANNED_BADGE: AvatarBadgeProps = {
  badgeIcon: Block,
  badgeColor: DesignToken.SurfaceAccentEmphasisLowNegative,
  badgeIconColor: DesignToken.ContentBasicNegative,
  badgeLabel: "Banned",
};

const VIP_BADGE: AvatarBadgeProps = {
  badgeIcon: Crown,
  badgeColor: DesignToken.SurfaceAccentEmphasisLowWarning,
  badgeIconColor: DesignToken.ContentBasicWarning,
  badgeLabel: "VIP",
};

/** The badge props for a customer's `Avatar`. A ban wins over the VIP mark. */
export function customerAvatarBadge({ isVip, isBanned }: { isVip?: boolean; isBanned?: boolean }) {
  if (isBanned) return BANNED_BADGE;
  return isVip ? VIP_BADGE : undefined;
}
