/*
 * Renders the overflow menu of a team from a plain list of actions. Entries that are `false` are
 * dropped, so a caller can write a condition in front of an action, and the others are reshaped
 * into the options that `ActionMenu` takes.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import type { IconComponent } from "@/icons/icon-component";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";

interface TeamAction extends Pick<ActionMenuOption, "kind" | "disabled" | "tooltipContent"> {
  label: string;
  icon: IconComponent;
  onClick: () => void;
}

export function TeamActionsMenu({ actions }: { actions: (TeamAction | false)[] }) {
  // The label serves as the option's key, so two actions in one menu must not share a label. A
  // disabled action keeps its `kind` on the option, but its list item is drawn without it.
  const options = actions
    .filter((action) => action !== false)
    .map(({ label, icon, ...option }) => ({
      ...option,
      key: label,
      element: (
        <ListItem kind={option.disabled ? undefined : option.kind} leftNode={<Icon source={icon} />}>
          {label}
        </ListItem>
      ),
    }));
  return (
    <ActionMenu
      aria-label="Team actions"
      placement="bottom-end"
      floatingStrategy="fixed"
      portal
      options={options}
      triggerRenderer={<Button kind="plain" size="sm" icon={MoreHoriz} aria-label="Team actions" />}
    />
  );
}
