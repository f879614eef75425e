/*
 * Combines four slices of state into one persisted hook, so that a component can select from any
 * of them. The slices are spread into a single object on creation, and the field lists below
 * settle which fields are saved, which belong to an account and which to a tab.
 */
import { mapValues, pickBy } from "es-toolkit";
import { createPersistedStore } from "../persist-store";
import { createDialogState, type DialogState } from "./dialog-state";
import { createListState, type ListState } from "./list-state";
import { createLiveState, type LiveState } from "./live-state";
import { createReplyState, type ReplyState, TicketSkillRunState } from "./reply-state";

export type InboxTicketsStore = ListState & ReplyState & LiveState & DialogState;

/**
 * Serves twice below, in `persisted` and as `personal`, so a field added here is both saved and
 * tied to the account.
 */
const PERSONAL = [
  "draftMessages",
  "draftAttachments",
  "draftTransactionIDs",
  "messageBoxMode",
  "runningSends",
  "ticketSkillRuns",
  "ticketViewSorting",
] as const;

/** What the ticket lists, the open ticket, its composer and the push handlers share. */
export const useInboxTicketsStore = createPersistedStore<InboxTicketsStore>({
  name: "InboxTickets",
  create: (...parts) => ({
    ...createListState(...parts),
    ...createReplyState(...parts),
    ...createLiveState(...parts),
    ...createDialogState(...parts),
  }),
  persisted: [
    ...PERSONAL,
    "ticketLayout",
    "isTextFormattingToolbarOpen",
    "tagPickerSortByTeam",
    "mergeTicketsBadgeDismissed",
    "skillsOnboardingTooltipState",
  ],
  personal: PERSONAL,
  perTab: [
    "emptyBoxMode",
    "viewSessionState",
    "emailMismatchDismissals",
    "recentCustomerEmailEdits",
    "lastSelectedTicketIds",
    "lastSelectionContext",
  ],
  entryDepth: { ticketSkillRuns: 2 },
  // A ticket whose runs are all in other states keeps its key with an empty object. The default
  // covers saved data without the field.
  merge: ({ ticketSkillRuns = {}, ...saved }) => ({
    ...saved,
    // Nobody awaits the response to a request that the reload has cut off.
    ticketSkillRuns: mapValues(
      ticketSkillRuns,
      (runs) => pickBy(runs, (run) => run.state === TicketSkillRunState.ExecutionStarted) as typeof runs,
    ),
  }),
});
