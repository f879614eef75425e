import type { AutotagConfig } from "@/services/ai-agents/autotags/autotags.instance";
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import type { TicketCannedResponseRecord } from "@/services/fernholt/help-desk.types";
import { createPersistedStore } from "./persist-store";
import { CHATS_ALL_TEAMS_ID, TICKETS_ALL_TEAMS_ID } from "./settings/settings-modals";

export type ChatCannedResponse = ChatCannedResponseRecord & { autotags: AutotagConfig };

/** The open dialog of a canned responses page. */
export type CannedResponseModalState<Canned> =
  { type: "create"; canned?: undefined } | { type: "edit" | "copy" | "delete"; canned: Canned };

export type CannedChatsFilterKey = "access" | "suggested" | "autotag";
export type CannedChatsVisibility = "All" | "Shared" | "Private";

export interface CannedChatsFilters {
  visibility: CannedChatsVisibility | null;
  suggested: string[];
  autotags: string[];
  /** The filters whose chips are shown, in the order in which they were added. */
  activeKeys: CannedChatsFilterKey[];
}

export const NO_CANNED_CHATS_FILTERS: CannedChatsFilters = {
  visibility: null,
  suggested: [],
  autotags: [],
  activeKeys: [],
};

export interface PlaybookModal {
  type: "delete-workflow";
  workflowId: string;
  onSuccess: () => void;
}

interface ModalSlice<Modal> {
  currentModal: Modal | null;
  openModal: (modal: Modal) => void;
  closeModal: () => void;
}

export interface MirrowesModal {
  type: "rename-mirrowe" | "delete-mirrowe" | "edit-mirrowe-status";
  storyId: string;
}

/** The dialogs that screens of several sections open, and the frame renders. */
export interface AiAgentsModal {
  type: "create";
}

/** A message of a test chat with an AI agent. */
export interface TestChatMessage {
  id: string;
  role: "customer" | "agent";
  text: string;
  timestamp: number;
}

/** An AI agent's reply in the playground. */
export interface PlaygroundAnswer {
  responseId: string;
  /** The id of the test chat. */
  threadId: string;
  message: string;
  /** In milliseconds. */
  receivedAt: number;
}

interface Slices {
  aiAgents: ModalSlice<AiAgentsModal> & {
    /** The agent that the user had open last. */
    selectedAiAgentId: string | null;
    setSelectedAiAgentId: (id: string | null) => void;
    /** The test chats, by conversation: an agent's id, with the screen's context if it has a chat of its own. */
    chatHistory: Record<string, TestChatMessage[] | undefined>;
    chatIds: Record<string, string | undefined>;
    /** The newest first. */
    playgroundAnswers: Record<string, PlaygroundAnswer[] | undefined>;
    saveHistoryMessage: (key: string, message: TestChatMessage) => void;
    saveChatId: (key: string, chatId: string) => void;
    savePlaygroundAnswer: (key: string, answer: PlaygroundAnswer) => void;
    /** Forgets the messages, the answers and the id. */
    clearChatHistory: (key: string) => void;
  };
  cannedChats: ModalSlice<CannedResponseModalState<ChatCannedResponse>> & {
    currentGroup: number;
    filters: CannedChatsFilters;
    setCurrentGroup: (group: number) => void;
    setFilters: (filters: CannedChatsFilters) => void;
  };
  cannedTickets: ModalSlice<CannedResponseModalState<TicketCannedResponseRecord>> & {
    currentTeam: string;
    setCurrentTeam: (team: string) => void;
  };
  mirrowes: ModalSlice<MirrowesModal>;
  playbook: ModalSlice<PlaybookModal>;
}

interface AutomationsStore extends Slices {
  /** Of the playbook. */
  isPromoBannerDismissed: boolean;
  dismissPromoBanner: () => void;
}

/** The dialogs and filters of the screens that automate replies. Only the banner's flag outlives the page. */
export const useAutomationsStore = createPersistedStore<AutomationsStore>({
  name: "AutomationsPlaybook",
  create(set, get) {
    const setterOf =
      <Name extends keyof Slices>(name: Name) =>
      (change: Partial<Slices[Name]>) =>
        set((state) => ({ [name]: { ...state[name], ...change } }));
    const modalSlice = <Modal>(setSlice: (change: { currentModal: Modal | null }) => void): ModalSlice<Modal> => ({
      currentModal: null,
      openModal: (currentModal) => setSlice({ currentModal }),
      closeModal: () => setSlice({ currentModal: null }),
    });
    const setAiAgents = setterOf("aiAgents");
    const setChats = setterOf("cannedChats");
    const setTickets = setterOf("cannedTickets");
    return {
      aiAgents: {
        ...modalSlice<AiAgentsModal>(setAiAgents),
        selectedAiAgentId: null,
        setSelectedAiAgentId: (selectedAiAgentId) => setAiAgents({ selectedAiAgentId }),
        chatHistory: {},
        chatIds: {},
        playgroundAnswers: {},
        saveHistoryMessage(key, message) {
          const { chatHistory } = get().aiAgents;
          setAiAgents({ chatHistory: { ...chatHistory, [key]: [...(chatHistory[key] ?? []), message] } });
        },
        saveChatId: (key, chatId) => setAiAgents({ chatIds: { ...get().aiAgents.chatIds, [key]: chatId } }),
        savePlaygroundAnswer(key, answer) {
          const { playgroundAnswers } = get().aiAgents;
          setAiAgents({
            playgroundAnswers: { ...playgroundAnswers, [key]: [answer, ...(playgroundAnswers[key] ?? [])] },
          });
        },
        clearChatHistory(key) {
          const { chatHistory, chatIds, playgroundAnswers } = get().aiAgents;
          setAiAgents({
            chatHistory: { ...chatHistory, [key]: undefined },
            chatIds: { ...chatIds, [key]: undefined },
            playgroundAnswers: { ...playgroundAnswers, [key]: undefined },
          });
        },
      },
      cannedChats: {
        ...modalSlice<CannedResponseModalState<ChatCannedResponse>>(setChats),
        currentGroup: CHATS_ALL_TEAMS_ID,
        filters: NO_CANNED_CHATS_FILTERS,
        setCurrentGroup: (currentGroup) => setChats({ currentGroup }),
        setFilters: (filters) => setChats({ filters }),
      },
      cannedTickets: {
        ...modalSlice<CannedResponseModalState<TicketCannedResponseRecord>>(setTickets),
        currentTeam: TICKETS_ALL_TEAMS_ID,
        setCurrentTeam: (currentTeam) => setTickets({ currentTeam }),
      },
      mirrowes: modalSlice<MirrowesModal>(setterOf("mirrowes")),
      playbook: modalSlice<PlaybookModal>(setterOf("playbook")),
      isPromoBannerDismissed: false,
      dismissPromoBanner: () => set({ isPromoBannerDismissed: true }),
    };
  },
  persisted: ["isPromoBannerDismissed"],
});
