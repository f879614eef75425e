/*
 * Draws the small picture at the left of an entry, as an icon or an avatar.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Avatar, type AvatarProps } from "../avatar/Avatar";
import { Icon } from "../icon/Icon";

export type SideNavigationLeftNode = { kind: "icon"; source: IconComponent } | ({ kind: "avatar" } & AvatarProps);

export function ItemLeftNode({ node }: { node: SideNavigationLeftNode }) {
  if (node.kind === "icon") return <Icon source={node.source} size="small" />;
  // `kind` only selects the branch and must not reach `Avatar`.
  const { kind: _, ...avatar } = node;
  return <Avatar size="2xs" {...avatar} />;
}
