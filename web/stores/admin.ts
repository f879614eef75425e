/*
 * Holds which teammate or team modal is open and what it acts on, along with two bits of list
 * state: the expanded join requests and the team search. Opening and closing both write the whole
 * subject through `toSubject`, so no value from an earlier modal reaches the next one. The list
 * state is separate and survives both.
 */
import { create } from "zustand";
import type { Product } from "@/services/accounts/products/products";

export const ModalType = {
  WfaReject: "wfaReject",
  WfaApprove: "wfaApprove",
  SimplifiedInviteTeammate: "simplifiedInviteTeammate",
  InviteTeammates: "inviteTeammates",
  InviteSummary: "inviteSummary",
  RequestAccess: "requestAccess",
  RemoveAccess: "removeAccess",
  SuspendTeammate: "suspendTeammate",
  UnsuspendTeammate: "unsuspendTeammate",
  AvatarUpload: "avatarUpload",
  AvatarChooseFromGallery: "avatarChooseFromGallery",
  AvatarRemove: "avatarRemove",
  ChangePassword: "changePassword",
  TwoFa: "twoFa",
  DeleteTeammate: "deleteTeammate",
  AiAvatar: "aiAvatar",
  CreateChattingTeam: "createChattingTeam",
  DeleteChattingTeam: "deleteChattingTeam",
  DeleteTicketingTeam: "deleteTicketingTeam",
} as const;
/**
 * Shares its name with the object above, so one import serves as both value and type. The type is
 * the union of the strings, such as `"twoFa"`, not of the keys.
 */
export type ModalType = (typeof ModalType)[keyof typeof ModalType];

/** Where an invitation was started, for analytics. */
export const InvitationSource = {
  TeammatesList: "teammates-list",
  TeammateDetails: "teammate-details",
  GetStarted: "get-started",
  TicketAssignment: "ticket-assignment",
  WebsiteInstallationSelectMethod: "website-installation-select-method",
  TopBar: "top-bar",
  OnboardingChecklist: "onboarding-checklist",
  GlobalAlert: "global-alert",
  ChatTransfer: "chat-transfer",
  Reports: "reports",
} as const;
export type InvitationSource = (typeof InvitationSource)[keyof typeof InvitationSource];

/** What the open modal acts on. */
interface ModalSubject {
  selectedAccountIds: string[];
  selectedProduct: Product | null;
  deleteTeamId: string | null;
  deleteTeamName: string | null;
  invitationSource: InvitationSource | null;
  /** The invitation's own texts, and the website installation method to report with it. */
  invitationDetails: { heading?: string; description?: string; selectedInstallationMethod?: string } | null;
}
/**
 * An opener names just the fields its modal needs; the others fall back to their empty values.
 */
export type AdminModalOptions = Partial<ModalSubject>;

interface AdminStore extends ModalSubject {
  /** The list of pending join requests is expanded. */
  isWfaShowMoreToggled: boolean;
  /**
   * Null while no modal is open. A single field holds it, so a second modal replaces the first
   * instead of stacking on it.
   */
  currentModal: ModalType | null;
  debouncedChattingTeamSearchQuery: string;
  toggleWfaShowMore: () => void;
  /** Replaces the open modal and its subject. */
  openModal: (type: ModalType, options?: AdminModalOptions) => void;
  closeModal: () => void;
  setDebouncedChattingTeamSearch: (query: string) => void;
  clearChattingTeamSearch: () => void;
}

/**
 * Fills in what is missing or undefined, and with no argument gives the empty subject. The
 * defaults are evaluated on each call, so `selectedAccountIds` is a new array each time and
 * subscribers to it see a change even from empty to empty.
 */
const toSubject = ({
  selectedAccountIds = [],
  selectedProduct = null,
  deleteTeamId = null,
  deleteTeamName = null,
  invitationSource = null,
  invitationDetails = null,
}: AdminModalOptions = {}): ModalSubject => ({
  selectedAccountIds,
  selectedProduct,
  deleteTeamId,
  deleteTeamName,
  invitationSource,
  invitationDetails,
});

/** The modals of teammate and team management. At most one is open at a time. */
export const useAdminStore = create<AdminStore>((set) => ({
  ...toSubject(),
  isWfaShowMoreToggled: false,
  currentModal: null,
  debouncedChattingTeamSearchQuery: "",
  toggleWfaShowMore: () => set((state) => ({ isWfaShowMoreToggled: !state.isWfaShowMoreToggled })),
  // `set` merges into the state, so fields left out would keep their old values. Spreading a full
  // subject prevents that: after deleting team "7", opening `ChangePassword` without options sets
  // `deleteTeamId` to null.
  openModal: (currentModal, options) => set({ currentModal, ...toSubject(options) }),
  closeModal: () => set({ currentModal: null, ...toSubject() }),
  setDebouncedChattingTeamSearch: (query) => set({ debouncedChattingTeamSearchQuery: query }),
  clearChattingTeamSearch: () => set({ debouncedChattingTeamSearchQuery: "" }),
}));
