import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Adjust } from "@/icons/lib/Adjust";
import { useTicketViewMenuOptions } from "./list-menu-options";

/** The list header's layout and views control. */
export function TicketListOptionsMenu() {
  const options = useTicketViewMenuOptions();
  if (options.length === 0) return null;
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={options}
      triggerRenderer={<Button kind="plain" size="sm" icon={Adjust} aria-label="Show list options" />}
    />
  );
}
