/*
 * Shows a plus button that opens a menu of the items it is given. The button's own click handler
 * is empty because `ActionMenu` reports opening and closing, and `isOpen` follows those reports.
 */
import { useState } from "react";
import { ToolbarIconButton } from "@/composer/toolbar/ToolbarIconButton";
import { useToolbarDisabled } from "@/composer/toolbar/toolbar-context";
import { type KeyedMenuItem, toMenuOption } from "@/composer/toolbar/toolbar-menu";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { noop } from "@/foundation/async/noop";
import { Add } from "@/icons/lib/Add";

export function TicketAddFileMenu({ items }: { items: KeyedMenuItem[] }) {
  const [isOpen, setIsOpen] = useState(false);
  // Looked at when the menu asks to open: in a disabled toolbar `onOpen` sets `isOpen` to false,
  // so the menu stays shut.
  const { disabled } = useToolbarDisabled();
  return (
    <ActionMenu
      aria-label="Add file or image"
      placement="top-start"
      visible={isOpen}
      onOpen={() => setIsOpen(!disabled)}
      onClose={() => setIsOpen(false)}
      options={items.map(toMenuOption)}
      triggerRenderer={
        <ToolbarIconButton
          icon={Add}
          ariaLabel="Add file or image"
          tooltipText="Add file or image"
          testSelector="message-box-plus-button"
          onClick={noop}
        />
      }
    />
  );
}
