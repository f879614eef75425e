import { useEffect, useState } from "react";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { useLatest } from "@/foundation/react/use-latest";
import { carryComposerFocus } from "@/stores/inbox-chats/composer-focus";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";

interface KeyboardNavigationOptions {
  /** The ticket that is open or being opened, so that quick presses move on without waiting for it. */
  selectedId: string | undefined;
  hasNextPage: boolean;
  fetchNextPage: () => unknown;
  scrollToIndex: (index: number) => void;
}

/** The shortcuts to the previous and the next ticket. At the end of the loaded rows, "next" waits for another page. */
export function useTicketListKeyboardNavigation(
  ids: readonly string[],
  { selectedId, hasNextPage, fetchNextPage, scrollToIndex }: KeyboardNavigationOptions,
): void {
  const { navigateToTicketDetails } = useTicketNavigation();
  const isModalOpen = useInboxTicketsStore((state) => state.currentModal !== null);
  const [pendingId, setPendingId] = useState<string>();
  const index = selectedId ? ids.indexOf(selectedId) : -1;
  const hasNext = index >= 0 && index < ids.length - 1;
  const canLoadMore = index >= 0 && !hasNext && hasNextPage;

  const goTo = useLatest((position: number) => {
    setPendingId(undefined);
    const id = ids[position];
    if (!id) return;
    carryComposerFocus(id);
    navigateToTicketDetails(id, { preserveParams: true });
    scrollToIndex(position);
  });

  function goToNext(): void {
    if (hasNext) {
      goTo.current(index + 1);
    } else {
      setPendingId(selectedId);
      fetchNextPage();
    }
  }

  useEffect(() => {
    if (!pendingId) return;
    if (pendingId === selectedId && hasNext) goTo.current(index + 1);
    else if (pendingId !== selectedId || !hasNextPage) setPendingId(undefined);
  }, [pendingId, selectedId, hasNext, hasNextPage, index, goTo]);

  useShortcut(ShortcutName.PreviousEntity, () => goTo.current(index - 1), !isModalOpen && index > 0);
  useShortcut(ShortcutName.NextEntity, goToNext, !isModalOpen && (hasNext || canLoadMore));
}
