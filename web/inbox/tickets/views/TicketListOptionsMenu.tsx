/*
 * Joins up to three groups of options into one menu: the new ticket command, the layouts and the
 * actions on the open view. The current layout is marked as selected.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { joinMenuGroups } from "@/design-system/action-menu/action-menu.helpers";
import { Button } from "@/design-system/button/Button";
import { Adjust } from "@/icons/lib/Adjust";
import { useTicketLayout } from "../navigation/use-ticket-layout";
import { useNewTicketOption, useTicketLayoutOptions, useTicketViewMenuOptions } from "./list-menu-options";

/** The list header's layout and views control. `withNewTicket` is for a header without room for that button. */
export function TicketListOptionsMenu({ withNewTicket = false }) {
  const { layout } = useTicketLayout();
  // Called even when the option isn't wanted, because hooks can't depend on a prop.
  const newTicket = useNewTicketOption();
  const options = joinMenuGroups([
    withNewTicket ? [newTicket] : [],
    useTicketLayoutOptions({ withGroupHeader: true }),
    useTicketViewMenuOptions(),
  ]);
  // The layouts are left out in a narrow window and the view's actions without an open view, so
  // there may be nothing to show.
  if (options.length === 0) return null;
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={options}
      selectedOptions={[layout]}
      triggerRenderer={<Button kind="plain" size="sm" icon={Adjust} aria-label="Show list options" />}
    />
  );
}
