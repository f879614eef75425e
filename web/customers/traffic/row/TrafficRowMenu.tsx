import { useRef, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { registerOverflowMenu } from "@/design-system/floating-actions/is-inside-floating-actions";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useTrafficRowCommands } from "./use-traffic-row-commands";

export function useTrafficRowMenuItems(customerId: string): ActionMenuOption[] {
  return useTrafficRowCommands(customerId, AnalyticsPlacement.TRAFFIC_LIST_ROW_ACTIONS).map(
    ({ label, icon, ...command }) => ({
      ...command,
      element: <ListItem leftNode={<Icon source={icon} />}>{label}</ListItem>,
    }),
  );
}

const NO_ACTIONS: ActionMenuOption[] = [{ key: "none", element: "No actions available", disabled: true }];
const TRIGGER = { kind: "plain", size: "sm", icon: MoreHoriz, "aria-label": "Customer actions" } as const;

function OpenedMenu({ customerId }: { customerId: string }) {
  const items = useTrafficRowMenuItems(customerId);
  const triggerRef = useRef<HTMLButtonElement>(null);
  return (
    <ActionMenu
      aria-label="Customer actions"
      defaultOpen
      portal
      placement="bottom-end"
      options={items.length > 0 ? items : NO_ACTIONS}
      // In a table that scrolls sideways the button floats in a bar, which a press outside of it dismisses.
      listRef={(menu) => registerOverflowMenu(triggerRef.current?.closest('[role="toolbar"]') ?? null, menu)}
      triggerRenderer={<Button {...TRIGGER} ref={triggerRef} autoFocus />}
    />
  );
}

/** Only a button until it is first pressed, since a menu in every row would slow scrolling down. */
export function TrafficRowMenu({ customerId }: { customerId: string }) {
  const [wasOpened, setWasOpened] = useState(false);
  if (wasOpened) return <OpenedMenu customerId={customerId} />;
  return <Button {...TRIGGER} aria-haspopup="menu" aria-expanded={false} onClick={() => setWasOpened(true)} />;
}
