/*
 * Defines the dialogs of the settings screens and builds the state slices that say which one is
 * open. Each slice carries its own actions, and these write back through a setter bound to that
 * slice's name, so opening a dialog in one slice leaves the others alone. The caller supplies the
 * store's set function and must spread the result into that same store's top level. A slice holds
 * a single current dialog, so opening another replaces it.
 */
import type { ChatTag } from "@/services/configuration/tags.types";
import type { TicketTag } from "@/services/fernholt/help-desk.types";

export const TAGS_CHAT_MODAL = { CREATE: "create-chat-tag", EDIT: "edit-chat-tag", DELETE: "delete-chat-tag" } as const;
export const TAGS_TICKET_MODAL = { CREATE: "create-ticket-tag", DELETE: "delete-ticket-tag" } as const;
export const FORWARDING_ADDRESS_MODAL = {
  CREATE_OR_EDIT: "create-or-edit",
  ACTIVATE: "activate",
  DELETE: "delete",
  INSTRUCTIONS: "instructions",
} as const;
export const FORWARDING_ADDRESS_SETUP_STEP = {
  ADDRESS: "address",
  INSTRUCTIONS: "instructions",
  TEST: "test",
} as const;
export const REPLY_ADDRESS_MODAL = {
  CREATE_OR_EDIT: "create-or-edit-reply",
  DELETE: "delete-reply",
  VERIFY_REMINDER: "verify-reminder",
} as const;
export const DOMAIN_MODAL = { DELETE: "delete-domain", CONNECT: "connect-domain" } as const;

/**
 * Chat teams are identified by numbers and ticket teams by strings, so each needs its own value
 * for all teams. Both are the initial choice of their slice.
 */
export const CHATS_ALL_TEAMS_ID = -1;
export const TICKETS_ALL_TEAMS_ID = "all";

/**
 * Turns a constant object into the union of its values, such as "address", "instructions" or
 * "test" for the set-up steps. It depends on the objects being declared as const; otherwise the
 * union would widen to string.
 */
type ValueOf<Constants> = Constants[keyof Constants];
export type ForwardingSetupStep = ValueOf<typeof FORWARDING_ADDRESS_SETUP_STEP>;
export type ForwardingFlowSource = "settings" | "onboarding";

/**
 * Null means that no dialog is open.
 */
interface ModalSlice<Modal> {
  currentModal: Modal | null;
  closeModal: () => void;
}

interface TagsSlice<Modal, Team> extends ModalSlice<Modal> {
  currentTeam: Team;
  openModal: (modal: Modal) => void;
  setCurrentTeam: (team: Team) => void;
}

/**
 * Creating and editing may share one dialog type; the presence of an address id then tells them
 * apart.
 */
interface AddressSlice<Type> extends ModalSlice<{ type: Type; addressID?: string }> {
  openCreateModal: () => void;
  openEditModal: (addressID: string) => void;
  openDeleteModal: (addressID: string) => void;
}

/** Which dialog each settings screen has open. Other screens set it before they navigate there. */
export interface SettingsModals {
  chatTags: TagsSlice<{ type: ValueOf<typeof TAGS_CHAT_MODAL>; tag?: ChatTag }, number>;
  ticketTags: TagsSlice<{ type: ValueOf<typeof TAGS_TICKET_MODAL>; tag?: TicketTag }, string>;
  forwardingAddresses: AddressSlice<ValueOf<typeof FORWARDING_ADDRESS_MODAL>> & {
    setupFlowStep: ForwardingSetupStep;
    setupFlowSource: ForwardingFlowSource;
    openInstructionsModal: (addressID: string) => void;
    /** Without an id, for the default address. */
    openActivateModal: (addressID?: string) => void;
    setSetupFlowStep: (step: ForwardingSetupStep) => void;
    setSetupFlowSource: (source: ForwardingFlowSource) => void;
  };
  replyAddresses: AddressSlice<ValueOf<typeof REPLY_ADDRESS_MODAL>> & { openVerifyReminderModal: () => void };
  domains: ModalSlice<{ type: ValueOf<typeof DOMAIN_MODAL>; domainId?: string }> & {
    /** With an id, resumes that domain's set-up. */
    openConnectModal: (domainId?: string) => void;
    openDeleteModal: (domainId: string) => void;
  };
}

/**
 * Shared by the initial state and by closing, so that both give the same starting point.
 */
const FLOW_START = { setupFlowStep: FORWARDING_ADDRESS_SETUP_STEP.ADDRESS, setupFlowSource: "settings" } as const;

export function createSettingsModals(
  set: (change: (state: SettingsModals) => Partial<SettingsModals>) => void,
): SettingsModals {
  // The store's set merges only the top level, so the slice has to be spread here; without that, a
  // change to the current dialog would drop the slice's team and actions. For example, setting the
  // chat team to 3 while a dialog is open keeps the dialog open. The state is read inside the
  // updater, so successive changes build on each other.
  const setterOf =
    <Name extends keyof SettingsModals>(name: Name) =>
    (change: Partial<SettingsModals[Name]>) =>
      set((state) => ({ [name]: { ...state[name], ...change } }));
  const setChatTags = setterOf("chatTags");
  const setTicketTags = setterOf("ticketTags");
  const setForwarding = setterOf("forwardingAddresses");
  const setReply = setterOf("replyAddresses");
  const setDomains = setterOf("domains");
  // Replaces the whole dialog object, so an address id from an earlier dialog can't linger. The
  // set-up step and source aren't touched, which lets a caller set them before opening the dialog.
  const openForwarding = (type: ValueOf<typeof FORWARDING_ADDRESS_MODAL>, addressID?: string) =>
    setForwarding({ currentModal: { type, addressID } });

  return {
    chatTags: {
      currentModal: null,
      currentTeam: CHATS_ALL_TEAMS_ID,
      openModal: (currentModal) => setChatTags({ currentModal }),
      closeModal: () => setChatTags({ currentModal: null }),
      setCurrentTeam: (currentTeam) => setChatTags({ currentTeam }),
    },
    ticketTags: {
      currentModal: null,
      currentTeam: TICKETS_ALL_TEAMS_ID,
      openModal: (currentModal) => setTicketTags({ currentModal }),
      // The chosen team survives closing.
      closeModal: () => setTicketTags({ currentModal: null }),
      setCurrentTeam: (currentTeam) => setTicketTags({ currentTeam }),
    },
    forwardingAddresses: {
      currentModal: null,
      ...FLOW_START,
      openCreateModal: () => openForwarding(FORWARDING_ADDRESS_MODAL.CREATE_OR_EDIT),
      openEditModal: (addressID) => openForwarding(FORWARDING_ADDRESS_MODAL.CREATE_OR_EDIT, addressID),
      openDeleteModal: (addressID) => openForwarding(FORWARDING_ADDRESS_MODAL.DELETE, addressID),
      openInstructionsModal: (addressID) => openForwarding(FORWARDING_ADDRESS_MODAL.INSTRUCTIONS, addressID),
      openActivateModal: (addressID) => openForwarding(FORWARDING_ADDRESS_MODAL.ACTIVATE, addressID),
      setSetupFlowStep: (setupFlowStep) => setForwarding({ setupFlowStep }),
      setSetupFlowSource: (setupFlowSource) => setForwarding({ setupFlowSource }),
      // Also returns the set-up flow to its first step and to the settings source, so a step or
      // source meant for the next dialog must be set after this call.
      closeModal: () => setForwarding({ currentModal: null, ...FLOW_START }),
    },
    replyAddresses: {
      currentModal: null,
      openCreateModal: () => setReply({ currentModal: { type: REPLY_ADDRESS_MODAL.CREATE_OR_EDIT } }),
      openEditModal: (addressID) => setReply({ currentModal: { type: REPLY_ADDRESS_MODAL.CREATE_OR_EDIT, addressID } }),
      openDeleteModal: (addressID) => setReply({ currentModal: { type: REPLY_ADDRESS_MODAL.DELETE, addressID } }),
      openVerifyReminderModal: () => setReply({ currentModal: { type: REPLY_ADDRESS_MODAL.VERIFY_REMINDER } }),
      closeModal: () => setReply({ currentModal: null }),
    },
    domains: {
      currentModal: null,
      openConnectModal: (domainId) => setDomains({ currentModal: { type: DOMAIN_MODAL.CONNECT, domainId } }),
      openDeleteModal: (domainId) => setDomains({ currentModal: { type: DOMAIN_MODAL.DELETE, domainId } }),
      closeModal: () => setDomains({ currentModal: null }),
    },
  };
}
