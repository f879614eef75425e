/*
 * Holds the choices that shape the chat lists, the open modal, the chat on screen and the record
 * of which chats and threads the agent has visited or viewed. The actions replace records and
 * arrays instead of changing them in place, so a changed reference tells subscribers what to read
 * again. Several actions return the state object itself when there is nothing to change, which
 * zustand takes as no update, so no subscriber is called.
 */
import { pick, union } from "es-toolkit";
import type { StateCreator } from "zustand/vanilla";
import type { ChatType, ChatViewType } from "@/services/agent-chat/chat.types";
import type { DisplayedChat, InboxChatModal, SortOrder } from "./inbox-chats.types";
import { type CustomFormsTooltipState, ListMode } from "./inbox-chats.types";

/** Per chat type. Every closed chat adds a thread, and the record is persisted. */
const MAX_RECENTLY_VISITED = 200;

export type ViewOrderKey = ChatViewType | "archive";

/** How the chat lists look, and which chat is on screen. */
export interface ListState {
  listMode: ListMode;
  /** A view without an entry sorts descending. */
  viewOrder: Partial<Record<ViewOrderKey, SortOrder>>;
  currentModal: InboxChatModal | null;
  /** Threads by the list they were last seen in: a closed chat stays there. */
  recentlyVisitedChats: Partial<Record<ChatType, string[]>>;
  /** Queued and unassigned chats that the agent has opened. */
  viewedChats: string[];
  /** The thread that the agent has seen of each. */
  viewedThreads: Record<string, string>;
  currentlyDisplayedChat: DisplayedChat | null;
  /** A chat that went to another agent while it was on screen. */
  latelyDisplayedOtherAgentChatId: string | null;
  requestAccessSent: boolean;
  /** A group is folded only while its entry is false. */
  chatGroupsUnfoldState: Partial<Record<ChatType, boolean>>;
  customFormsTooltipState: CustomFormsTooltipState;
  cannedResponsesSortByGroup: boolean;
  tagPickerSortByTeam: boolean;
  showEventCannedResponses: boolean;
  /** Chats that a running transfer is about to take away. */
  chatsInPotentialTransfer: string[];

  setListMode: (mode: ListMode) => void;
  toggleListMode: () => void;
  setViewOrder: (view: ViewOrderKey, order: SortOrder) => void;
  openModal: (modal: InboxChatModal) => void;
  closeModal: () => void;
  addRecentlyVisitedChat: (type: ChatType, threadId: string) => void;
  removeRecentlyVisitedChat: (type: ChatType, threadId: string) => void;
  markChatAsViewed: (chatId: string, threadId: string) => void;
  removeAllViewedChatsBut: (chatIds: readonly string[]) => void;
  setCurrentlyDisplayedChat: (chatId: string, type: ChatType) => void;
  removeCurrentlyDisplayedChat: () => void;
  setLatelyDisplayedOtherAgentChatId: (chatId: string) => void;
  removeLatelyDisplayedOtherAgentChatId: () => void;
  setChatInPotentialTransfer: (chatId: string, isInTransfer: boolean) => void;
  setRequestAccessSent: (isSent: boolean) => void;
  setChatGroupsUnfoldState: (state: ListState["chatGroupsUnfoldState"]) => void;
  getChatGroupsUnfoldState: () => ListState["chatGroupsUnfoldState"];
  /** Moves forward only: once closed, the tooltip never comes back. */
  setCustomFormsTooltipState: (state: CustomFormsTooltipState) => void;
  setCannedResponsesSortByGroup: (isSorted: boolean) => void;
  setTagPickerSortByTeam: (isSorted: boolean) => void;
  toggleShowEventCannedResponses: () => void;
}

/**
 * The position in this array is the rank that setCustomFormsTooltipState compares, so a new step
 * has to be inserted where it belongs in the sequence.
 */
const TOOLTIP_STEPS: CustomFormsTooltipState[] = ["pending", "shown", "closed"];

export const createListState: StateCreator<ListState> = (set, get) => ({
  listMode: ListMode.Default,
  viewOrder: {},
  currentModal: null,
  recentlyVisitedChats: {},
  viewedChats: [],
  viewedThreads: {},
  currentlyDisplayedChat: null,
  latelyDisplayedOtherAgentChatId: null,
  requestAccessSent: false,
  chatGroupsUnfoldState: {},
  customFormsTooltipState: "pending",
  cannedResponsesSortByGroup: false,
  tagPickerSortByTeam: false,
  showEventCannedResponses: true,
  chatsInPotentialTransfer: [],

  setListMode: (listMode) => set({ listMode }),
  toggleListMode: () =>
    set(({ listMode }) => ({ listMode: listMode === ListMode.Default ? ListMode.Detailed : ListMode.Default })),
  setViewOrder: (view, order) => set(({ viewOrder }) => ({ viewOrder: { ...viewOrder, [view]: order } })),
  // There is one slot, so opening a modal replaces the one that was open.
  openModal: (currentModal) => set({ currentModal }),
  closeModal: () => set({ currentModal: null }),

  // A thread that is already listed keeps its place, so "newest" means first visited last, not
  // visited again last.
  addRecentlyVisitedChat: (type, threadId) =>
    set((state) => {
      const threadIds = state.recentlyVisitedChats[type] ?? [];
      if (threadIds.includes(threadId)) return state;
      // Appending and then cutting from the front keeps the limit: with 200 threads listed, the
      // 201st pushes out the first.
      const newest = [...threadIds, threadId].slice(-MAX_RECENTLY_VISITED);
      return { recentlyVisitedChats: { ...state.recentlyVisitedChats, [type]: newest } };
    }),
  // Removing the last thread leaves an empty array under the type, which the other actions treat
  // like a missing entry.
  removeRecentlyVisitedChat: (type, threadId) =>
    set((state) => {
      const threadIds = state.recentlyVisitedChats[type] ?? [];
      if (!threadIds.includes(threadId)) return state;
      const remaining = threadIds.filter((id) => id !== threadId);
      return { recentlyVisitedChats: { ...state.recentlyVisitedChats, [type]: remaining } };
    }),
  // Keeps one thread per chat. When a viewed chat comes with another thread, its id isn't listed
  // twice, but the thread is replaced: "c1" with "t1" and then "t2" leaves one viewed chat whose
  // thread is "t2".
  markChatAsViewed: (chatId, threadId) =>
    set((state) => {
      if (state.viewedThreads[chatId] === threadId) return state;
      const viewedChats = union(state.viewedChats, [chatId]);
      return { viewedChats, viewedThreads: { ...state.viewedThreads, [chatId]: threadId } };
    }),
  // The ids passed in are a filter and not a new list: an id that was never viewed isn't added.
  removeAllViewedChatsBut: (chatIds) =>
    set((state) => {
      const kept = new Set(chatIds);
      const viewedChats = state.viewedChats.filter((id) => kept.has(id));
      // The filter can only take ids away, so an equal length proves that nothing changed.
      if (viewedChats.length === state.viewedChats.length) return state;
      // Both fields are cut down together. A thread left behind would make markChatAsViewed return
      // early for that chat and never list it again.
      return { viewedChats, viewedThreads: pick(state.viewedThreads, viewedChats) };
    }),

  // Creates a new object on each call, so subscribers are notified even when the same chat is set
  // again.
  setCurrentlyDisplayedChat: (chatId, type) => set({ currentlyDisplayedChat: { chatId, type } }),
  removeCurrentlyDisplayedChat: () => set({ currentlyDisplayedChat: null }),
  setLatelyDisplayedOtherAgentChatId: (chatId) => set({ latelyDisplayedOtherAgentChatId: chatId }),
  removeLatelyDisplayedOtherAgentChatId: () => set({ latelyDisplayedOtherAgentChatId: null }),
  // Removal filters by id, so it takes out every occurrence and does no harm when the chat isn't
  // listed.
  setChatInPotentialTransfer: (chatId, isInTransfer) =>
    set(({ chatsInPotentialTransfer: ids }) => ({
      chatsInPotentialTransfer: isInTransfer ? [...ids, chatId] : ids.filter((id) => id !== chatId),
    })),
  setRequestAccessSent: (requestAccessSent) => set({ requestAccessSent }),

  // Replaces the whole record. A caller that changes one group has to pass the others along, or
  // their entries are lost and they unfold.
  setChatGroupsUnfoldState: (chatGroupsUnfoldState) => set({ chatGroupsUnfoldState }),
  getChatGroupsUnfoldState: () => get().chatGroupsUnfoldState,
  setCustomFormsTooltipState: (next) =>
    set((state) => {
      // From "pending" a jump straight to "closed" is allowed (2 > 0), while "shown" after
      // "closed" is refused (1 > 2 is false), as is repeating the current step.
      const isForward = TOOLTIP_STEPS.indexOf(next) > TOOLTIP_STEPS.indexOf(state.customFormsTooltipState);
      return isForward ? { customFormsTooltipState: next } : state;
    }),
  setCannedResponsesSortByGroup: (cannedResponsesSortByGroup) => set({ cannedResponsesSortByGroup }),
  setTagPickerSortByTeam: (tagPickerSortByTeam) => set({ tagPickerSortByTeam }),
  toggleShowEventCannedResponses: () =>
    set(({ showEventCannedResponses }) => ({ showEventCannedResponses: !showEventCannedResponses })),
});
