import { FloatingTree, useFloatingParentNodeId } from "@floating-ui/react";
import { ActionMenuNode } from "./ActionMenuNode";
import { ActionMenuSections } from "./ActionMenuSections";
import type { ActionMenuProps } from "./action-menu.types";

/** A list of actions that its trigger opens. */
export function ActionMenu(props: ActionMenuProps) {
  const isNested = useFloatingParentNodeId() !== null;
  const menu = (
    <ActionMenuNode {...props}>
      <ActionMenuSections options={props.options} />
    </ActionMenuNode>
  );
  return isNested ? menu : <FloatingTree>{menu}</FloatingTree>;
}
