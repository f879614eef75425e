/*
 * Renders a menu node with its entries inside. An array of options is shown directly, while a
 * function becomes a source that passes both the options and their sections to the node once it
 * has them.
 */
import { ActionMenuNode } from "./ActionMenuNode";
import { ActionMenuSections } from "./ActionMenuSections";
import type { ActionMenuOption, ActionMenuProps, OptionsSource } from "./action-menu.types";

/**
 * Shared, so that the node gets the same array on each render while a source is in use.
 */
const NONE: ActionMenuOption[] = [];

/** A list of actions that its trigger opens. */
export function ActionMenu({
  options,
  ...menu
}: Omit<ActionMenuProps, "options"> & { options: ActionMenuOption[] | OptionsSource }) {
  const isKnown = Array.isArray(options);
  return (
    <ActionMenuNode
      {...menu}
      options={isKnown ? options : NONE}
      source={
        isKnown
          ? undefined
          : (render) =>
              options((loaded) => render({ options: loaded, children: <ActionMenuSections options={loaded} /> }))
      }
    >
      {isKnown && <ActionMenuSections options={options} />}
    </ActionMenuNode>
  );
}
