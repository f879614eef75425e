/*
 * Builds one toolbar action in two forms from the same options: an inline button with its own
 * menu, and a menu entry with a submenu. The button keeps its open state to itself, but a disabled
 * toolbar or a running refinement overrides it. Both forms report an opening to analytics, each at
 * its own place.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Icon } from "@/design-system/icon/Icon";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useKeyboardShortcuts, useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { Sparkles } from "@/icons/lib/Sparkles";
import { ToolbarIconButton } from "../toolbar/ToolbarIconButton";
import type { ToolbarAction, ToolbarSubmenuOption } from "../toolbar/toolbar-action.types";
import { useToolbarDisabled } from "../toolbar/toolbar-context";
import { toSubmenuOptions } from "../toolbar/toolbar-menu";
import { type RefinementOrigin, trackRefineOpened } from "./refinement-options";

const LABEL = "Refine message";

interface RefineButtonProps {
  options: ToolbarSubmenuOption[];
  origin: RefinementOrigin;
  isLoading: boolean;
  testSelector: string;
  /**
   * Only the visible tooltip goes away; the button keeps its accessible name.
   */
  suppressTooltip?: boolean;
}

function RefineButton({ options, origin, isLoading, testSelector, suppressTooltip }: RefineButtonProps) {
  const [isOpen, setIsOpen] = useState(false);
  const { getShortcutKeys } = useKeyboardShortcuts();
  // Also part of the menu's `visible`, so a menu that is open when loading starts is hidden at
  // once, even though `isOpen` is still true.
  const isDisabled = useToolbarDisabled().disabled || isLoading;

  // Shared by the trigger and the shortcut, so that both are tracked alike.
  function open(): void {
    // `ActionMenu` isn't told about `isDisabled`, so its `onOpen` has to be stopped here, before
    // anything is tracked.
    if (isDisabled) return;
    trackRefineOpened(origin);
    setIsOpen(true);
  }
  // The shortcut toggles the menu. Closing goes straight to the state, because only openings are
  // tracked.
  useShortcut(ShortcutName.RefineText, () => (isOpen ? setIsOpen(false) : open()), !isDisabled);

  return (
    <ActionMenu
      aria-label={LABEL}
      placement="top-start"
      portal
      visible={isOpen && !isDisabled}
      onOpen={open}
      onClose={() => setIsOpen(false)}
      options={toSubmenuOptions(options)}
      triggerRenderer={
        <ToolbarIconButton
          icon={Sparkles}
          ariaLabel={LABEL}
          tooltipText={suppressTooltip ? undefined : LABEL}
          shortcut={getShortcutKeys(ShortcutName.RefineText)}
          testSelector={testSelector}
          isLoading={isLoading}
        />
      }
    />
  );
}

/** The refine tool of either composer. */
export function createRefineAction(props: RefineButtonProps): ToolbarAction {
  // The shortcut is named here for the toolbar, while `RefineButton` is what listens for it in
  // this code.
  return {
    key: "refine",
    inline: <RefineButton {...props} />,
    menuItem: {
      icon: <Icon source={Sparkles} />,
      label: LABEL,
      nestedLabel: "Refine",
      submenuOptions: props.options,
      // The submenu never passes through `open` in `RefineButton`, so it needs a tracking call of
      // its own.
      onPickerExpand: () => trackRefineOpened(props.origin),
    },
    shortcut: { name: ShortcutName.RefineText },
  };
}
