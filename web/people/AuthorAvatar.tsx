import { Avatar, type AvatarSize } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { RuxoLogo } from "@/icons/lib/RuxoLogo";
import { RuxoLogoRed } from "@/icons/lib/RuxoLogoRed";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** Stands for the product as the author of a record. */
export const SYSTEM_AUTHOR: Author = { name: "Ruxo" };

export interface Author {
  name?: string;
  avatar?: string | null;
}

/** Who made a record. Without an author, such as for a teammate who has left, it is the default avatar. */
export function AuthorAvatar({ author, size }: { author: Author | undefined; size: AvatarSize }) {
  const logo = usePermission(Permission.AccessToZideVazOnly) ? RuxoLogo : RuxoLogoRed;
  if (author === SYSTEM_AUTHOR) return <Icon source={logo} aria-label={author.name} />;
  const { name, avatar } = author ?? {};
  return (
    <Avatar type={name && !avatar ? "text" : "image"} src={avatar ?? undefined} text={name} title={name} size={size} />
  );
}
