/*
 * Turns the two shortcuts into moves through the loaded IDs. A known neighbour is opened and
 * scrolled to at once. At the last loaded row, "next" records the current ticket as pending and
 * asks for a page; the effect finishes the move when that ticket gets a neighbour, and drops it
 * when another ticket is selected or no page is left.
 */
import { useEffect, useState } from "react";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { useLatest } from "@/foundation/react/use-latest";
import { useNeighbours } from "@/routing/shortcuts/use-neighbours";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { leaveConversation } from "@/stores/message-boxes";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";

interface KeyboardNavigationOptions {
  /** The ticket that is open or being opened, so that quick presses move on without waiting for it. */
  selectedId: string | undefined;
  hasNextPage: boolean;
  fetchNextPage: () => unknown;
  scrollToIndex: (index: number) => void;
}

/**
 * The shortcuts that open the previous and the next ticket for writing. At the end of the loaded rows, "next" waits for
 * another page.
 */
export function useTicketListKeyboardNavigation(
  ids: readonly string[],
  { selectedId, hasNextPage, fetchNextPage, scrollToIndex }: KeyboardNavigationOptions,
): void {
  const { navigateToTicketDetails } = useTicketNavigation();
  const isModalOpen = useInboxTicketsStore((state) => state.currentModal !== null);
  const [pendingId, setPendingId] = useState<string>();
  const { prev, next } = useNeighbours(ids, selectedId, hasNextPage);
  // A selected ticket outside the loaded rows has no place to go on from.
  const canLoadMore = next === null && hasNextPage && selectedId !== undefined && ids.includes(selectedId);

  // Read through a ref, so the effect can use it without listing `ids` as a dependency.
  const goTo = useLatest((id: string | null) => {
    setPendingId(undefined);
    if (id === null) return;
    navigateToTicketDetails(id, { preserveParams: true });
    scrollToIndex(ids.indexOf(id));
  });

  function goToNext(): void {
    if (next !== null) {
      goTo.current(next);
    } else if (selectedId) {
      setPendingId(selectedId);
      void leaveConversation(selectedId, async () => fetchNextPage());
    }
  }

  useEffect(() => {
    if (!pendingId) return;
    // With rows a and b loaded and b selected, "next" waits; once c arrives, `next` changes from
    // null to c, and c opens.
    if (pendingId === selectedId && next !== null) goTo.current(next);
    else if (pendingId !== selectedId || !hasNextPage) setPendingId(undefined);
  }, [pendingId, selectedId, next, hasNextPage, goTo]);

  useShortcut(ShortcutName.PreviousEntity, () => goTo.current(prev), !isModalOpen && prev !== null);
  useShortcut(ShortcutName.NextEntity, goToNext, !isModalOpen && (next !== null || canLoadMore));
}
