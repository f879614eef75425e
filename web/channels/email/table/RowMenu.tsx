/*
 * Renders the "more" button of a table row and the menu it opens. Each action becomes a menu
 * option whose element is a list item built from its label and icon, while its remaining
 * properties pass through to ActionMenu.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";

/**
 * Meant to be spread into a column definition, which adds its own renderCell.
 */
export const ROW_MENU_COLUMN = { key: "actions", size: 56 };

interface RowMenuProps {
  /** Names the row for assistive technology. */
  subject: string;
  /**
   * An action's own tooltipProps would have no effect, because RowMenu sets them after spreading
   * the action.
   */
  actions: (Omit<ActionMenuOption, "element"> & { label: string; icon: IconComponent; testId?: string })[];
}

export function RowMenu({ subject, actions }: RowMenuProps) {
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={`Actions for ${subject}`} />}
      options={actions.map(({ label, icon, testId, ...option }) => ({
        ...option,
        // The tooltip says why an action is disabled, so it shouldn't keep the user waiting.
        tooltipProps: { placement: "left-start", hoverOnDelay: 0 },
        element: (
          <ListItem data-testid={testId} leftNode={<Icon source={icon} size="small" />}>
            {label}
          </ListItem>
        ),
      }))}
    />
  );
}
