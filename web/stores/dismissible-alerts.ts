/*
 * Builds small persisted stores that each hold one flag, whether an alert was closed, together
 * with the method that sets it. The factory takes the store's name and creates the store at once,
 * so the constants below exist as soon as the module loads.
 */
import type { StoreName } from "@/foundation/storage/stores.instance";
import { createPersistedStore } from "./persist-store";

export interface DismissibleAlert {
  isDismissed: boolean;
  dismiss: () => void;
}

/** Remembers on this device, for good, that an alert was closed. The store is also its own selector hook. */
export const createDismissibleAlertStore = (name: StoreName) =>
  createPersistedStore<DismissibleAlert>({
    name,
    // Goes one way only: the flag starts as false, and no method sets it back.
    create: (set) => ({ isDismissed: false, dismiss: () => set({ isDismissed: true }) }),
    persisted: ["isDismissed"],
  });

/**
 * Each alert has a store of its own, so closing one leaves the others' flags as they are.
 */
export const useNoChannelsAlertStore = createDismissibleAlertStore("NoChannelsAlert");
export const useChatFooterAiAgentAlertStore = createDismissibleAlertStore("ChatFooterAiAgentAlert");
export const useEmailForwardingAlertStore = createDismissibleAlertStore("EmailForwardingAlert");
export const useAdditionalChannelsAlertStore = createDismissibleAlertStore("AdditionalChannelsAlert");
export const useAiFinishOnboardingAlertStore = createDismissibleAlertStore("AiFinishOnboardingAlert");
export const useAiKnowledgeMissingAlertStore = createDismissibleAlertStore("AiKnowledgeMissingAlert");
export const useAiNotAcceptingChatsAlertStore = createDismissibleAlertStore("AiNotAcceptingChatsAlert");
export const useBusinessDomainAlertStore = createDismissibleAlertStore("BusinessDomainAlert");
export const useInviteTeammatesAlertStore = createDismissibleAlertStore("InviteTeammatesAlert");
export const useTicketRulesAlertStore = createDismissibleAlertStore("TicketRulesAlert");
