/*
 * Builds an action menu option whose element is a list item drawn from a label, an icon and an
 * optional right node, and passes the remaining option fields through as they came.
 */
import type { ReactNode } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";

interface MenuItem extends Omit<ActionMenuOption, "element"> {
  label: string;
  icon: IconComponent;
  rightNode?: ReactNode;
}

export function menuItem({ label, icon, rightNode, ...option }: MenuItem): ActionMenuOption {
  const element = (
    <ListItem kind={option.kind} leftNode={<Icon source={icon} size="small" />} rightNode={rightNode}>
      {label}
    </ListItem>
  );
  return { ...option, element };
}
