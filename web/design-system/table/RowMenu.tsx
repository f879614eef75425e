import type { IconComponent } from "@/icons/icon-component";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import { ListItem } from "../list-item/ListItem";
import styles from "./RowMenu.module.css";

/** For the end of a table. */
export const ROW_MENU_COLUMN = { key: "actions", size: 56, cellClassName: styles["menu-cell"] };

interface RowMenuProps {
  /** Names the row for assistive technology. */
  subject: string;
  menuLabel?: string;
  triggerLabel?: string;
  actions: (Omit<ActionMenuOption, "element"> & { label: string; icon: IconComponent; testId?: string })[];
}

/** The menu at the end of a table row. */
export function RowMenu({
  subject,
  menuLabel = `Actions for ${subject}`,
  triggerLabel = `Actions for ${subject}`,
  actions,
}: RowMenuProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps the menu's clicks from the row.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div onClick={(event) => event.stopPropagation()}>
      <ActionMenu
        aria-label={menuLabel}
        portal
        placement="bottom-end"
        triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label={triggerLabel} />}
        options={actions.map(({ label, icon, testId, ...option }) => ({
          ...option,
          // The tooltip says why an action is disabled, so it shouldn't keep the user waiting.
          tooltipProps: { placement: "left-start", hoverOnDelay: 0 },
          element: (
            <ListItem data-testid={testId} kind={option.kind} leftNode={<Icon source={icon} size="small" />}>
              {label}
            </ListItem>
          ),
        }))}
      />
    </div>
  );
}
