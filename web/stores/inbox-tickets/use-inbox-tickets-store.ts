import { mapValues, pick, pickBy } from "es-toolkit";
import { singleton } from "@/foundation/config/singleton";
import { createStoresStorage } from "@/foundation/storage/stores.instance";
import { createPersistedStore } from "../persist-store";
import { createDialogState, type DialogState } from "./dialog-state";
import { createListState, type ListState } from "./list-state";
import { createLiveState, type LiveState } from "./live-state";
import { createReplyState, type ReplyState, TicketSkillRunState } from "./reply-state";

export type InboxTicketsStore = ListState & ReplyState & LiveState & DialogState;

const PERSONAL = [
  "draftMessages",
  "draftAttachments",
  "draftTransactionIDs",
  "messageBoxMode",
  "runningSends",
  "ticketSkillRuns",
  "ticketViewSorting",
] as const;

/** These survive a reload, but each tab has its own. */
const PER_TAB = [
  "viewSessionState",
  "emailMismatchDismissals",
  "recentCustomerEmailEdits",
  "lastSelectedTicketIds",
  "lastSelectionContext",
] as const;

const tabStorage = singleton(() => createStoresStorage(sessionStorage));

/** What the ticket lists, the open ticket, its composer and the push handlers share. */
export const useInboxTicketsStore = createPersistedStore<InboxTicketsStore>({
  name: "InboxTickets",
  create: (set, get, store) => {
    store.subscribe((state, previous) => {
      if (PER_TAB.some((key) => state[key] !== previous[key]))
        tabStorage().setInboxTicketsStoreData(pick(state, PER_TAB));
    });
    return {
      ...createListState(set, get, store),
      ...createReplyState(set, get, store),
      ...createLiveState(set, get, store),
      ...createDialogState(set, get, store),
    };
  },
  persisted: [
    ...PERSONAL,
    "ticketLayout",
    "isTextFormattingToolbarOpen",
    "tagPickerSortByTeam",
    "mergeTicketsBadgeDismissed",
    "skillsOnboardingTooltipState",
  ],
  personal: PERSONAL,
  entryDepth: { ticketSkillRuns: 2 },
  merge: ({ ticketSkillRuns = {}, ...saved }) => ({
    ...saved,
    ...pick(tabStorage().getInboxTicketsStoreData<InboxTicketsStore>(), PER_TAB),
    // Nobody awaits the response to a request that the reload has cut off.
    ticketSkillRuns: mapValues(
      ticketSkillRuns,
      (runs) => pickBy(runs, (run) => run.state === TicketSkillRunState.ExecutionStarted) as typeof runs,
    ),
  }),
});
