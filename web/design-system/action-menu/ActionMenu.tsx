import { ActionMenuNode } from "./ActionMenuNode";
import { ActionMenuSections } from "./ActionMenuSections";
import type { ActionMenuProps } from "./action-menu.types";

/** A list of actions that its trigger opens. */
export function ActionMenu(props: ActionMenuProps) {
  return (
    <ActionMenuNode {...props}>
      <ActionMenuSections options={props.options} />
    </ActionMenuNode>
  );
}
