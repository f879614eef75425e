/*
 * Builds one persisted store out of four slices that read and write the same state. The
 * configuration names the keys that are saved and the subset that is personal, and repairs the
 * saved state before it is merged in.
 */
import { createPersistedStore } from "../persist-store";
import { type ComposerState, createComposerState } from "./composer-state";
import { createFeedCommands, type FeedCommands } from "./feed-commands";
import { createListState, type ListState } from "./list-state";
import { markAsNotSent } from "./pending-events";
import { createThreadState, type ThreadState } from "./thread-state";

export type InboxChatsStore = ListState & ComposerState & ThreadState & FeedCommands;

/**
 * Spread into `persisted` as well, so a key added here is both saved and treated as personal.
 */
const PERSONAL = [
  "editorMode",
  "draftMessages",
  "draftFormatting",
  "draftCustomForms",
  "draftFiles",
  "draftThreads",
  "usedCannedResponses",
  "recentlyVisitedChats",
  "viewedChats",
  "viewedThreads",
  "pendingEvents",
] as const;

/** What the chat lists, the open chat, the composer and the push handlers share. */
export const useInboxChatsStore = createPersistedStore<InboxChatsStore>({
  name: "InboxChats",
  // Each slice gets the same `set` and `get`. With equal keys, the later slice would win.
  create: (...parts) => ({
    ...createListState(...parts),
    ...createComposerState(...parts),
    ...createThreadState(...parts),
    ...createFeedCommands(...parts),
  }),
  persisted: [
    "listMode",
    "viewOrder",
    "chatGroupsUnfoldState",
    "cannedResponsesSortByGroup",
    "tagPickerSortByTeam",
    "showEventCannedResponses",
    "customFormsTooltipState",
    "emojiStats",
    ...PERSONAL,
  ],
  personal: PERSONAL,
  entryDepth: { pendingEvents: 3, draftFiles: 2, recentlyVisitedChats: 2, viewedChats: 1 },
  // `pendingEvents` must follow the spread, or the saved value would replace the converted one.
  merge: (saved) => ({ ...saved, pendingEvents: markAsNotSent(saved.pendingEvents ?? {}) }),
});
