import type { ReactNode } from "react";
import { Link } from "react-router";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import type { SettingsNavigationItem } from "@/routing/settings/settings-navigation";

export interface SettingsLinkProps {
  item: SettingsNavigationItem;
  active: boolean;
  /** Opens in a new window. */
  external?: boolean;
  rightNode?: ReactNode;
}

export function SettingsLink({ item: { title, to, icon }, active, external = false, rightNode }: SettingsLinkProps) {
  return (
    <SideNavigationItem
      as={Link}
      to={to}
      prefetch="intent"
      label={title}
      leftNode={icon && { kind: "icon", source: icon }}
      active={active}
      rightNode={rightNode}
      {...(external && { target: "_blank", rel: "noopener noreferrer" })}
    />
  );
}
