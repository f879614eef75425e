import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";

export const ROW_MENU_COLUMN = { key: "actions", size: 56 };

interface RowMenuProps {
  /** Names the row for assistive technology. */
  subject: string;
  actions: (Omit<ActionMenuOption, "element"> & { label: string; icon: IconComponent })[];
}

export function RowMenu({ subject, actions }: RowMenuProps) {
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`Actions for ${subject}`} />}
      options={actions.map(({ label, icon, ...option }) => ({
        ...option,
        element: <ListItem leftNode={<Icon source={icon} size="small" />}>{label}</ListItem>,
      }))}
    />
  );
}
