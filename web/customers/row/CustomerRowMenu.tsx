import { type ReactNode, useRef, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { registerOverflowMenu } from "@/design-system/floating-actions/is-inside-floating-actions";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { type CustomerRowActionsOptions, useCustomerRowActions } from "./use-customer-row-actions";

const TRIGGER = { kind: "plain", size: "sm", icon: MoreHoriz, "aria-label": "Customer actions" } as const;

/** Opens as it mounts: it goes inside a `RowMenuButton`. */
export function CustomerRowMenu(options: CustomerRowActionsOptions) {
  const triggerRef = useRef<HTMLButtonElement>(null);
  return (
    <ActionMenu
      aria-label="Customer actions"
      defaultOpen
      portal
      placement="bottom-end"
      options={useCustomerRowActions(options)}
      // In a table that scrolls sideways the button floats in a bar, which a press outside of it dismisses.
      listRef={(menu) => registerOverflowMenu(triggerRef.current?.closest('[role="toolbar"]') ?? null, menu)}
      triggerRenderer={<Button {...TRIGGER} ref={triggerRef} autoFocus />}
    />
  );
}

/** Only a button until it is first pressed, since a menu in every row would slow scrolling down. */
export function RowMenuButton({ children }: { children: ReactNode }) {
  const [wasOpened, setWasOpened] = useState(false);
  if (wasOpened) return children;
  return <Button {...TRIGGER} aria-haspopup="menu" aria-expanded={false} onClick={() => setWasOpened(true)} />;
}
