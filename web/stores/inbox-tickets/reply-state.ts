import type { StateCreator } from "zustand/vanilla";
import { withEntry } from "@/foundation/records/with-entry";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";

type ByTicket<Value> = Record<string, Value>;

/** The editor's document. */
export type TicketDraft = RichTextDocument;
export type TicketMessageBoxMode = "message" | "note";

/** A reply or note on its way. If its tab is closed, the next one sees to it. */
export interface SentReply {
  message: TicketDraft;
  attachments?: TicketAttachment[];
  transactionID?: string;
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
  messageBoxMode: ByTicket<TicketMessageBoxMode>;
  sentReplies: ByTicket<SentReply[]>;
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
  setMessageBoxMode: (ticketID: string, mode: TicketMessageBoxMode) => void;
  /** Takes the draft out of the message box. */
  sendDraft: (ticketID: string, reply: SentReply) => void;
  /** Forgets a reply that the ticket has by now. */
  settleReply: (ticketID: string, reply: SentReply) => void;
  setRefinementState: (ticketID: string, state: TicketRefinementState | undefined) => void;
  setTicketSkillRun: (ticketID: string, skillID: string, run: TicketSkillRun) => void;
  clearTicketSkillRun: (ticketID: string, skillID: string) => void;
  setTextFormattingToolbarOpen: (isOpen: boolean) => void;
  setSkillsOnboardingTooltipState: (state: ReplyState["skillsOnboardingTooltipState"]) => void;
}

export const createReplyState: StateCreator<ReplyState> = (set, get) => {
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
    sentReplies: {},
    refinementStates: {},
    ticketSkillRuns: {},
    isTextFormattingToolbarOpen: false,
    skillsOnboardingTooltipState: "pending",

    getDraftMessage: (id) => get().draftMessages[id],
    setDraftMessage: (id, draft) => set({ draftMessages: withEntry(get().draftMessages, id, draft) }),
    clearDraftMessage: (id) => set({ draftMessages: withEntry(get().draftMessages, id, undefined) }),
    setDraftAttachments: (id, files) =>
      set({ draftAttachments: withEntry(get().draftAttachments, id, files.length > 0 ? files : undefined) }),
    getDraftTransactionID: (id) => get().draftTransactionIDs[id],
    setDraftTransactionID: (id, transactionID) =>
      set({ draftTransactionIDs: withEntry(get().draftTransactionIDs, id, transactionID) }),
    // The default mode needs no entry, so storage doesn't grow with every ticket.
    setMessageBoxMode: (id, mode) =>
      set({ messageBoxMode: withEntry(get().messageBoxMode, id, mode === "note" ? mode : undefined) }),
    sendDraft(id, reply) {
      const { draftMessages, draftAttachments, draftTransactionIDs, sentReplies } = get();
      set({
        draftMessages: withEntry(draftMessages, id, undefined),
        draftAttachments: withEntry(draftAttachments, id, undefined),
        draftTransactionIDs: withEntry(draftTransactionIDs, id, undefined),
        sentReplies: withEntry(sentReplies, id, [...(sentReplies[id] ?? []), reply]),
      });
    },
    settleReply(id, { startedAt }) {
      const others = get().sentReplies[id]?.filter((reply) => reply.startedAt !== startedAt) ?? [];
      set({ sentReplies: withEntry(get().sentReplies, id, others.length > 0 ? others : undefined) });
    },
    setRefinementState: (id, state) => set({ refinementStates: withEntry(get().refinementStates, id, state) }),
    setTicketSkillRun: setSkillRun,
    clearTicketSkillRun: (ticketID, skillID) => setSkillRun(ticketID, skillID, undefined),
    setTextFormattingToolbarOpen: (isTextFormattingToolbarOpen) => set({ isTextFormattingToolbarOpen }),
    setSkillsOnboardingTooltipState: (skillsOnboardingTooltipState) => set({ skillsOnboardingTooltipState }),
  };
};
