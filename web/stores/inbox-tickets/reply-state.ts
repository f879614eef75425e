import { omit } from "es-toolkit";
import type { StateCreator } from "zustand/vanilla";
import { withEntry } from "@/foundation/records/with-entry";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";

type ByTicket<Value> = Record<string, Value>;

/** The editor's document. */
export type TicketDraft = RichTextDocument;
export type TicketMessageBoxMode = "message" | "note";

/** A draft on its way to its ticket. Every tab that shows it waits for that, also after a reload. */
export interface RunningSend {
  /** Without white space. */
  text: string;
  isPrivate: boolean;
  /** The newest event at that time. */
  lastEventID?: string;
  startedAt: number;
}

export type TicketRefinementState = "loading" | "success";

export const TicketSkillRunState = {
  ExecutionRequested: "execution-requested",
  ExecutionStarted: "execution-started",
  ExecutionRequestFailed: "execution-request-failed",
} as const;
export type TicketSkillRunState = (typeof TicketSkillRunState)[keyof typeof TicketSkillRunState];

export interface TicketSkillRun {
  state: TicketSkillRunState;
  workflowRevision: number;
  executionId?: string;
  completed?: boolean;
  failed?: boolean;
  /** The execution can't be read, so nobody knows whether it still runs. */
  untracked?: boolean;
}

/** What belongs to the reply that is being written on each ticket. */
export interface ReplyState {
  draftMessages: ByTicket<TicketDraft>;
  draftAttachments: ByTicket<TicketAttachment[]>;
  draftTransactionIDs: ByTicket<string>;
  /** Of each draft. */
  messageBoxMode: ByTicket<TicketMessageBoxMode>;
  /** Of each empty box, in this tab alone. */
  emptyBoxMode: ByTicket<TicketMessageBoxMode>;
  runningSends: ByTicket<RunningSend>;
  refinementStates: ByTicket<TicketRefinementState>;
  /** By ticket, then by skill. */
  ticketSkillRuns: ByTicket<Record<string, TicketSkillRun>>;
  isTextFormattingToolbarOpen: boolean;
  skillsOnboardingTooltipState: "pending" | "shown" | "closed";

  getDraftMessage: (ticketID: string) => TicketDraft | undefined;
  setDraftMessage: (ticketID: string, draft: TicketDraft) => void;
  clearDraftMessage: (ticketID: string) => void;
  /** An empty list removes the entry. */
  setDraftAttachments: (ticketID: string, attachments: TicketAttachment[]) => void;
  getDraftTransactionID: (ticketID: string) => string | undefined;
  setDraftTransactionID: (ticketID: string, transactionID: string | undefined) => void;
  /** The draft's, and that of the box once it is empty. */
  setMessageBoxMode: (ticketID: string, mode: TicketMessageBoxMode) => void;
  clearEmptyBoxMode: (ticketID: string) => void;
  setRunningSend: (ticketID: string, send: RunningSend | undefined) => void;
  /** After a send, which has used up the transaction. */
  clearDraft: (ticketID: string) => void;
  setRefinementState: (ticketID: string, state: TicketRefinementState | undefined) => void;
  setTicketSkillRun: (ticketID: string, skillID: string, run: TicketSkillRun) => void;
  clearTicketSkillRun: (ticketID: string, skillID: string) => void;
  setTextFormattingToolbarOpen: (isOpen: boolean) => void;
  setSkillsOnboardingTooltipState: (state: ReplyState["skillsOnboardingTooltipState"]) => void;
}

/** Without a draft. A look at a ticket begins one for the logo in the signature, and storage would grow with each. */
const KEPT_TRANSACTIONS = 50;

/** Whether the ticket's next message has any text or files yet. */
export const hasDraft = ({ draftMessages, draftAttachments }: ReplyState, ticketID: string): boolean =>
  ticketID in draftMessages || ticketID in draftAttachments;

/** Whether the ticket's box takes a note. */
export const isNote = (state: ReplyState, ticketID: string): boolean =>
  (hasDraft(state, ticketID) ? state.messageBoxMode : state.emptyBoxMode)[ticketID] === "note";

export const createReplyState: StateCreator<ReplyState> = (set, get) => {
  /**
   * The draft keeps the mode that its box had. Another tab must never see the one without the other, nor lose the mode of
   * what it is writing when this one empties the draft.
   */
  function changeDraft(id: string, change: Partial<ReplyState>): void {
    const state = get();
    set({ ...change, messageBoxMode: withEntry(state.messageBoxMode, id, isNote(state, id) ? "note" : undefined) });
  }
  function setSkillRun(ticketID: string, skillID: string, run: TicketSkillRun | undefined): void {
    const { ticketSkillRuns } = get();
    const runs = withEntry(ticketSkillRuns[ticketID] ?? {}, skillID, run);
    set({ ticketSkillRuns: withEntry(ticketSkillRuns, ticketID, Object.keys(runs).length > 0 ? runs : undefined) });
  }
  return {
    draftMessages: {},
    draftAttachments: {},
    draftTransactionIDs: {},
    messageBoxMode: {},
    emptyBoxMode: {},
    runningSends: {},
    refinementStates: {},
    ticketSkillRuns: {},
    isTextFormattingToolbarOpen: false,
    skillsOnboardingTooltipState: "pending",

    getDraftMessage: (id) => get().draftMessages[id],
    setDraftMessage: (id, draft) => changeDraft(id, { draftMessages: withEntry(get().draftMessages, id, draft) }),
    clearDraftMessage: (id) => changeDraft(id, { draftMessages: withEntry(get().draftMessages, id, undefined) }),
    setDraftAttachments: (id, files) =>
      changeDraft(id, {
        draftAttachments: withEntry(get().draftAttachments, id, files.length > 0 ? files : undefined),
      }),
    getDraftTransactionID: (id) => get().draftTransactionIDs[id],
    setDraftTransactionID(id, transactionID) {
      const state = get();
      const ids = withEntry(omit(state.draftTransactionIDs, [id]), id, transactionID);
      const unused = Object.keys(ids).filter((key) => !hasDraft(state, key));
      set({ draftTransactionIDs: omit(ids, unused.slice(0, -KEPT_TRANSACTIONS)) });
    },
    // The default mode needs no entry, so storage doesn't grow with every ticket.
    setMessageBoxMode(id, mode) {
      const state = get();
      const entry = mode === "note" ? mode : undefined;
      set({
        emptyBoxMode: withEntry(state.emptyBoxMode, id, entry),
        ...(hasDraft(state, id) && { messageBoxMode: withEntry(state.messageBoxMode, id, entry) }),
      });
    },
    clearEmptyBoxMode: (id) => set({ emptyBoxMode: withEntry(get().emptyBoxMode, id, undefined) }),
    setRunningSend: (id, send) => set({ runningSends: withEntry(get().runningSends, id, send) }),
    clearDraft(id) {
      const { draftMessages, draftAttachments, draftTransactionIDs, messageBoxMode, runningSends } = get();
      set({
        draftMessages: withEntry(draftMessages, id, undefined),
        draftAttachments: withEntry(draftAttachments, id, undefined),
        draftTransactionIDs: withEntry(draftTransactionIDs, id, undefined),
        messageBoxMode: withEntry(messageBoxMode, id, undefined),
        runningSends: withEntry(runningSends, id, undefined),
      });
    },
    setRefinementState: (id, state) => set({ refinementStates: withEntry(get().refinementStates, id, state) }),
    setTicketSkillRun: setSkillRun,
    clearTicketSkillRun: (ticketID, skillID) => setSkillRun(ticketID, skillID, undefined),
    setTextFormattingToolbarOpen: (isTextFormattingToolbarOpen) => set({ isTextFormattingToolbarOpen }),
    setSkillsOnboardingTooltipState: (skillsOnboardingTooltipState) => set({ skillsOnboardingTooltipState }),
  };
};
