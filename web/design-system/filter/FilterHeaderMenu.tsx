import { useEffect, useRef, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";
import { LAYERS } from "../focus/tabbable";

export interface FilterHeaderMenuProps {
  /** What is chosen now. */
  label: string;
  options: ActionMenuOption[];
  selectedKey?: string;
  className?: string;
}

/** The menu above a filter's editor, mostly one of operators. A choice with the pointer leads on to the value. */
export function FilterHeaderMenu({ label, options, selectedKey, className }: FilterHeaderMenuProps) {
  const buttonRef = useRef<HTMLElement>(null);
  const [clicks, setClicks] = useState(0);
  // Runs after the menu has given the focus back to its button.
  useEffect(() => {
    if (clicks === 0) return;
    const input = buttonRef.current?.closest(LAYERS)?.querySelector<HTMLInputElement>("input:enabled");
    input?.focus();
    // Another comparison mostly needs another value.
    input?.select();
  }, [clicks]);

  return (
    <ActionMenu
      portal
      placement="bottom-start"
      options={options.map((option) => ({
        ...option,
        onClick(event) {
          option.onClick?.(event);
          if (event.detail > 0) setClicks((count) => count + 1);
        },
      }))}
      selectedOptions={selectedKey === undefined ? undefined : [selectedKey]}
      triggerRenderer={
        <Button
          ref={buttonRef}
          kind="plain"
          size="xs"
          icon={ChevronDown}
          iconPosition="right"
          aria-label={`Filter list header: ${label}`}
          className={className}
        >
          {label}
        </Button>
      }
    />
  );
}
