import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ActionMenu } from "../action-menu/ActionMenu";
import type { ActionMenuOption } from "../action-menu/action-menu.types";
import { Button } from "../button/Button";

export interface FilterHeaderMenuProps {
  /** What is chosen now. */
  label: string;
  options: ActionMenuOption[];
  selectedKey?: string;
  className?: string;
}

/** The menu above a filter's editor, mostly one of operators. */
export function FilterHeaderMenu({ label, options, selectedKey, className }: FilterHeaderMenuProps) {
  return (
    <ActionMenu
      portal
      placement="bottom-start"
      options={options}
      selectedOptions={selectedKey === undefined ? undefined : [selectedKey]}
      triggerRenderer={
        <Button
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
