/*
 * Keeps the state of the ban and unban modals above the list and gives rows the functions that
 * open them. A row calls an opener from `useCustomerRowModals`, which sets the state here, and the
 * matching modal is rendered next to the children. The host for new-ticket modals is mounted here
 * too, but takes nothing from this state.
 */
import { createContext, type ReactNode, useContext, useMemo, useState } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { NewTicketModalsHost } from "@/inbox/tickets/create/NewTicketModalsHost";
import type { Customer } from "@/services/agent-chat/customer.types";

/**
 * The modal's code is fetched when it is first rendered, so a list doesn't load it up front.
 */
const BanCustomerModal = lazyWithRetry(
  async () => (await import("@/customer-details/ban/BanCustomerModal")).BanCustomerModal,
);
const UnbanCustomerModal = lazyWithRetry(
  async () => (await import("@/customer-details/ban/UnbanCustomerModal")).UnbanCustomerModal,
);

/**
 * The arguments differ because the modals do: banning needs just the id, unbanning the whole
 * customer.
 */
interface RowModalOpeners {
  onBanCustomer: (customerId: string) => void;
  onUnbanCustomer: (customer: Customer) => void;
}

/**
 * Null stands for a missing provider, which the hook turns into an error.
 */
const RowModalsContext = createContext<RowModalOpeners | null>(null);

export function useCustomerRowModals(): RowModalOpeners {
  const openers = useContext(RowModalsContext);
  if (!openers) throw new Error("useCustomerRowModals must be used within CustomerRowModals");
  return openers;
}

/** Hosts the modals that row actions open. It goes around the list, since a row may leave while its modal is open. */
export function CustomerRowModals({ children }: { children: ReactNode }) {
  const [banCustomerId, onBanCustomer] = useState<string>();
  const [unbanCustomer, onUnbanCustomer] = useState<Customer>();
  // State setters keep their identity, so the empty dependency list is correct, and opening a
  // modal doesn't rerender the rows through the context.
  const openers = useMemo(() => ({ onBanCustomer, onUnbanCustomer }), []);
  // Clears both states, so one function can close either modal and the dialog around them.
  function close() {
    onBanCustomer(undefined);
    onUnbanCustomer(undefined);
  }
  return (
    <RowModalsContext value={openers}>
      {children}
      <NewTicketModalsHost />
      {(banCustomerId || unbanCustomer) && (
        <LazyDialog onClose={close}>
          {banCustomerId && <BanCustomerModal customerId={banCustomerId} onClose={close} />}
          {unbanCustomer && <UnbanCustomerModal customer={unbanCustomer} onClose={close} />}
        </LazyDialog>
      )}
    </RowModalsContext>
  );
}
