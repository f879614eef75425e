/*
 * Offers a choice of one option in an ActionMenu behind a compact trigger. The caller owns the
 * selection: it comes in as selected and changes go out through onSelect, while only the open
 * state and the hover state live here. Each option gets a click handler that reports its key and
 * then closes the menu. A tooltip, if given, wraps the whole menu and gives way while that is
 * open.
 */
import { type ReactNode, useState } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption, ActionMenuProps } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";
import type { ButtonSize } from "../button/button.types";
import { FilterBarButton } from "../filter/FilterBarButton";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { SpacingToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";

/**
 * Leaves out onClick, because the picker puts its own handler on each option.
 */
export interface SimplePickerOption extends Omit<ActionMenuOption, "onClick"> {
  /** What the trigger shows while it is chosen. */
  selectedElement?: ReactNode;
}

interface SimplePickerProps {
  options: SimplePickerOption[];
  /**
   * The key of an option. With null, or a key that no option has, the trigger shows no option and
   * the menu marks none.
   */
  selected?: string | null;
  onSelect?: (key: string | null) => void;
  /** Selecting the selected option again clears it. */
  allowUnselecting?: boolean;
  /** Before the chosen option. The trigger then looks like a filter chip. */
  inlineLabel?: ReactNode;
  placement?: ActionMenuProps["placement"];
  size?: ButtonSize;
  tooltip?: ReactNode;
  /**
   * The omitted props are set by the picker itself. Kind and placement can be overridden, since
   * these props are spread after the defaults.
   */
  tooltipProps?: Omit<TooltipProps, "triggerRenderer" | "children" | "isVisible">;
}

/** A compact choice of one, for where a whole field would be too heavy. */
export function SimplePicker({
  options,
  selected,
  onSelect,
  allowUnselecting = false,
  inlineLabel,
  placement,
  size = "sm",
  tooltip,
  tooltipProps,
}: SimplePickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [isPointedAt, setIsPointedAt] = useState(false);
  // Both components receive the same props below, so a prop added to the trigger has to suit both.
  const Trigger = inlineLabel ? FilterBarButton : Button;
  const chosen = options.find(({ key }) => key === selected);

  // Takes selectedElement out of each option, since only the trigger uses it. In the trigger, a
  // null or undefined selectedElement falls back to element.
  const menu = (
    <ActionMenu
      options={options.map(({ selectedElement: _element, ...option }) => ({
        ...option,
        onClick: () => {
          // With "EUR" selected, choosing it again reports null if unselecting is allowed, and
          // otherwise "EUR" once more. So onSelect can run without a change.
          onSelect?.(allowUnselecting && option.key === selected ? null : option.key);
          setIsOpen(false);
        },
      }))}
      selectedOptions={chosen ? [chosen.key] : []}
      visible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      placement={placement}
      listFullWidth
      data-testid="simple-picker"
      triggerRenderer={
        <Trigger
          size={size}
          icon={<Icon source={isOpen ? ChevronUp : ChevronDown} size="small" />}
          iconPosition="right"
          data-testid="simple-picker-trigger"
        >
          <Flex gap={cssVar(SpacingToken.Spacing1)}>
            {inlineLabel && <>{inlineLabel} </>}
            {chosen && <Text bold={!inlineLabel}>{chosen.selectedElement ?? chosen.element}</Text>}
          </Flex>
        </Trigger>
      }
    />
  );
  // Without a tooltip there is no wrapping div either. Adding or removing the tooltip later
  // therefore remounts the menu, but isOpen survives because it is held here.
  if (!tooltip) return menu;
  return (
    <Tooltip
      kind="invert"
      placement="top"
      {...tooltipProps}
      isVisible={isPointedAt && !isOpen}
      triggerRenderer={
        // biome-ignore lint/a11y/noStaticElementInteractions: the trigger inside is the control.
        <div onMouseEnter={() => setIsPointedAt(true)} onMouseLeave={() => setIsPointedAt(false)}>
          {menu}
        </div>
      }
    >
      {tooltip}
    </Tooltip>
  );
}
