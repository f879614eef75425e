import { useLayoutEffect, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { isFocusFree } from "@/design-system/focus/focus-successor";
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

/** The button that had the focus when its ticket was left. */
let focusedBefore: Direction | undefined;

/** Each ticket has a header of its own, so the same button of the next one takes the focus over. */
function useCarriedFocus(direction: Direction) {
  const ref = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => {
    const button = ref.current;
    if (focusedBefore === direction) {
      focusedBefore = undefined;
      if (isFocusFree()) button?.focus({ preventScroll: true });
    }
    return () => {
      if (button === document.activeElement) focusedBefore = direction;
    };
  }, [direction]);
  return ref;
}

export function NearestTicketNavigation({ ticket }: { ticket: Ticket }) {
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
  const isModalOpen = useInboxTicketsStore((state) => state.currentModal !== null);

  function go(method: "shortcut" | "top-bar"): void {
    track().ticketsDetailsNavigationClicked({ direction, method });
    void navigateTo(direction, { toWrite: method === "shortcut" });
  }
  const ref = useCarriedFocus(direction);
  useShortcut(shortcut, () => go("shortcut"), !pendingDirection && !isModalOpen);

  return (
    <Button
      ref={ref}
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
