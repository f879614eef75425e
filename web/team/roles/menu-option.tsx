/*
 * Builds an action menu entry whose key is its label in kebab case, so "Remove access" becomes
 * "remove-access" and two entries of one menu need different labels.
 */
import { kebabCase } from "es-toolkit";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";

export const menuOption = (
  label: string,
  icon: IconComponent,
  onClick: () => unknown,
  kind?: ActionMenuOption["kind"],
): ActionMenuOption => ({
  key: kebabCase(label),
  kind,
  onClick,
  element: (
    <ListItem kind={kind} leftNode={<Icon source={icon} size="small" />}>
      {label}
    </ListItem>
  ),
});
