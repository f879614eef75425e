/*
 * Draws the previous and next buttons of the ticket header and ties each to a keyboard shortcut.
 * Click and shortcut run the same function, which reports the action and then starts the move.
 * While a move is pending, the button of its direction shows loading and the other is disabled.
 */
import { Button } from "@/design-system/button/Button";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { shortcutRegistry } from "@/foundation/keyboard/shortcut-registry";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { track } from "@/services/analytics/analytics.instance";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import styles from "./TicketFeedHeader.module.css";
import { type Direction, useNearestTicketNavigation } from "./use-nearest-ticket-navigation";

const BUTTONS = {
  previous: { label: "Previous ticket", icon: ChevronUp, shortcut: ShortcutName.PreviousEntity },
  next: { label: "Next ticket", icon: ChevronDown, shortcut: ShortcutName.NextEntity },
};

export function NearestTicketNavigation({ ticket }: { ticket: Ticket }) {
  // Called once here and not in each button, so that both see the same pending direction.
  const navigation = useNearestTicketNavigation(ticket);
  return (
    <>
      <span className={styles.separator} />
      <TicketNavigationButton direction="previous" {...navigation} />
      <TicketNavigationButton direction="next" {...navigation} />
    </>
  );
}

type TicketNavigationButtonProps = ReturnType<typeof useNearestTicketNavigation> & { direction: Direction };

function TicketNavigationButton({ direction, navigateTo, pendingDirection }: TicketNavigationButtonProps) {
  const { label, icon, shortcut } = BUTTONS[direction];
  // Reduced to a boolean inside the selector, so a change from one modal to another doesn't change
  // the result.
  const isModalOpen = useInboxTicketsStore((state) => state.currentModal !== null);

  function go(method: "shortcut" | "top-bar"): void {
    track().ticketsDetailsNavigationClicked({ direction, method });
    // The click handler doesn't wait for the promise. Progress comes back through
    // pendingDirection.
    void navigateTo(direction);
  }
  // The keys rest while either direction is pending, and also under an open modal, where a
  // keystroke would otherwise change the ticket behind it.
  useShortcut(shortcut, () => go("shortcut"), !pendingDirection && !isModalOpen);

  return (
    <Button
      kind="plain"
      size="sm"
      icon={icon}
      aria-label={label}
      loading={pendingDirection === direction}
      disabled={pendingDirection !== null && pendingDirection !== direction}
      tooltipContent={
        <span className={styles["tooltip-row"]}>
          {label}
          <KeyboardShortcut shortcut={shortcutRegistry().getShortcutKeys(shortcut)} />
        </span>
      }
      onClick={() => go("top-bar")}
    />
  );
}
