/*
 * Turns a settings navigation item into a side navigation row that links to its screen. Rows with
 * a status or badge pass it in as `rightNode`.
 */
import type { ReactNode } from "react";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { PageLink } from "@/routing/PageLink";
import type { SettingsNavigationItem } from "@/routing/settings/settings-navigation";

export interface SettingsLinkProps {
  item: SettingsNavigationItem;
  active: boolean;
  /** Opens in a new window. */
  external?: boolean;
  rightNode?: ReactNode;
}

/**
 * An external link gets `noopener noreferrer` along with its new window, so the opened page has no
 * handle on this one.
 */
export function SettingsLink({ item: { title, to, icon }, active, external = false, rightNode }: SettingsLinkProps) {
  return (
    <SideNavigationItem
      as={PageLink}
      to={to}
      label={title}
      leftNode={icon && { kind: "icon", source: icon }}
      active={active}
      rightNode={rightNode}
      {...(external && { target: "_blank", rel: "noopener noreferrer" })}
    />
  );
}
