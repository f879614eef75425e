import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import { StorageKeys } from "@/foundation/storage/json";
import type { FernholtLicense } from "@/services/fernholt/help-desk.types";

export type ForwardingRequest = NonNullable<FernholtLicense["settings"]["googleForwarding"]>;

interface VerificationStore {
  /** A confirmed request, which the license no longer has. Its second step is still to be done. */
  activeForwardingConfig: (ForwardingRequest & { licenseID: number }) | null;
  dismissedTicketID: string | null;
  freezeForwardingConfig: (config: VerificationStore["activeForwardingConfig"]) => void;
  dismissTicket: (ticketID: string) => void;
}

/** Lasts for the window's session, so that a reload keeps the second step. */
export const useVerificationStore = create<VerificationStore>()(
  persist(
    (set) => ({
      activeForwardingConfig: null,
      dismissedTicketID: null,
      freezeForwardingConfig: (activeForwardingConfig) => set({ activeForwardingConfig }),
      dismissTicket: (dismissedTicketID) => set({ dismissedTicketID, activeForwardingConfig: null }),
    }),
    { name: StorageKeys.GOOGLE_FORWARDING_VERIFICATION, storage: createJSONStorage(() => sessionStorage) },
  ),
);
