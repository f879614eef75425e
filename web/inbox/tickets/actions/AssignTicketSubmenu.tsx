/*
 * Offers the assignable teammates in a searchable list inside the ticket's menu. Options and the
 * current assignee come from the assignment hook, and a choice goes back to it before the menu
 * closes.
 */
import { useParentMenu } from "@/design-system/action-menu/parent-menu-context";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketAgentAssignment } from "../properties/use-ticket-agent-assignment";
import styles from "./AssignTicketSubmenu.module.css";

const MAX_LIST_HEIGHT = 288;

/** The teammates of the ticket's team, as the content of a submenu. Choosing one closes the whole menu. */
export function AssignTicketSubmenu({ ticket, placement }: { ticket: Ticket; placement: string }) {
  const { options, selectedKey, assignAgent } = useTicketAgentAssignment(ticket, placement);
  const { closeAll } = useParentMenu();
  return (
    <PickerListPanel
      className={styles["assign-ticket-submenu"]}
      options={options}
      selectedKeys={[selectedKey]}
      searchPlaceholder="Search teammates"
      noResultsText="No teammates found"
      listAriaLabel="Teammates"
      maxListHeight={MAX_LIST_HEIGHT}
      onSelect={(selection) => {
        // An empty or missing selection gives undefined, which assigns nobody.
        const key = selection?.[0]?.key;
        // Choosing the current assignee again makes no assignment.
        if (key !== undefined && key !== selectedKey) assignAgent(key);
        // Runs whatever was selected, so the menu closes even when nothing changed.
        closeAll(new Event("select"));
      }}
    />
  );
}
