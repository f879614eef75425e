/*
 * Holds the state for the ticket modals, the dismissed notices and the tag picker's sort option.
 * Callers pass `openModal` a variant of `TicketModal` whose `type` decides which other data it
 * must carry. Dismissals and customer edits are records used as sets, where a present key means
 * yes.
 */
import type { StateCreator } from "zustand/vanilla";
import { withEntry } from "@/foundation/records/with-entry";
import type { TicketSilo } from "@/services/fernholt/fernholt-api.types";

export const TicketModalType = {
  SaveView: "save-view",
  DeleteView: "delete-view",
  MergeTickets: "merge-tickets",
  DeleteTickets: "delete-tickets",
  MarkAsSpam: "mark-as-spam",
  NewTicket: "new-ticket",
  NewTicketSuccess: "new-ticket-success",
} as const;

interface NewTicketOpener {
  /** For analytics. */
  placement: string;
}

/**
 * Checking `type` narrows the union, so a modal can only read the fields of its own variant. A new
 * modal needs an entry in `TicketModalType` and a variant here.
 */
export type TicketModal =
  | { type: typeof TicketModalType.SaveView; viewId?: string }
  | { type: typeof TicketModalType.DeleteView }
  | { type: typeof TicketModalType.MergeTickets; masterTicketID: string }
  | { type: typeof TicketModalType.DeleteTickets; ticketIDs: string[]; onSuccess?: () => void }
  | {
      type: typeof TicketModalType.MarkAsSpam;
      ticketID: string;
      email: string;
      variant: "moveToSpam" | "blockSender";
      currentSilo: TicketSilo;
      location: string;
    }
  | (NewTicketOpener & {
      type: typeof TicketModalType.NewTicket;
      contact?: { id: string; name?: string; email?: string; onSuggestedEmailUsed?: () => void };
    })
  | (NewTicketOpener & {
      type: typeof TicketModalType.NewTicketSuccess;
      ticketID: string;
      ticketShortID: string;
      /** The ticket went out before the last changes of its message, which are now a draft in it. */
      hasEarlierMessage?: boolean;
    });

/**
 * The address is part of the key, so a dismissal counts only for that requester: after ticket "T1"
 * changes from address x to y, "T1:x" no longer matches and the notice can show again.
 */
export const getEmailMismatchKey = (ticketID: string, requesterEmail: string) => `${ticketID}:${requesterEmail}`;

/** The open modal, and the notices and picker options around a ticket. */
export interface DialogState {
  /**
   * There is one slot, so modals don't stack: opening a second one replaces the first, and closing
   * leaves none.
   */
  currentModal: TicketModal | null;
  /** By `getEmailMismatchKey`. */
  emailMismatchDismissals: Record<string, true>;
  /** The customers whose e-mail address was changed in this tab. */
  recentCustomerEmailEdits: Record<string, true>;
  mergeTicketsBadgeDismissed: boolean;
  tagPickerSortByTeam: boolean;

  openModal: (modal: TicketModal) => void;
  closeModal: () => void;
  dismissEmailMismatch: (ticketID: string, requesterEmail: string) => void;
  clearEmailMismatchDismissal: (ticketID: string, requesterEmail: string) => void;
  setRecentCustomerEmailEdit: (customerID: string) => void;
  dismissMergeTicketsBadge: () => void;
  setTagPickerSortByTeam: (sortByTeam: boolean) => void;
}

export const createDialogState: StateCreator<DialogState> = (set, get) => {
  // Both dismissal actions go through here: `true` records the key and `undefined` takes it out,
  // which keeps the record free of `false` values.
  const setDismissal = (key: string, value: true | undefined) =>
    set({ emailMismatchDismissals: withEntry(get().emailMismatchDismissals, key, value) });
  return {
    currentModal: null,
    emailMismatchDismissals: {},
    recentCustomerEmailEdits: {},
    mergeTicketsBadgeDismissed: false,
    tagPickerSortByTeam: false,

    openModal: (currentModal) => set({ currentModal }),
    closeModal: () => set({ currentModal: null }),
    dismissEmailMismatch: (id, email) => setDismissal(getEmailMismatchKey(id, email), true),
    // Needs the same address as the dismissal did, as another one forms a different key.
    clearEmailMismatchDismissal: (id, email) => setDismissal(getEmailMismatchKey(id, email), undefined),
    setRecentCustomerEmailEdit: (id) =>
      set({ recentCustomerEmailEdits: withEntry(get().recentCustomerEmailEdits, id, true) }),
    // Nothing in this slice sets it back to false.
    dismissMergeTicketsBadge: () => set({ mergeTicketsBadgeDismissed: true }),
    setTagPickerSortByTeam: (tagPickerSortByTeam) => set({ tagPickerSortByTeam }),
  };
};
