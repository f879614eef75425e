import { useEffect, useEffectEvent, useRef } from "react";
import { useNavigate, useParams } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useSearchReader } from "@/routing/search-params/use-search-params-writer";
import type { Customer } from "@/services/agent-chat/customer.types";
import { useRealTimeCustomer } from "@/services/agent-chat/customers/customers";
import { isCDPNotFound } from "@/services/customer-data/cdp-api.error";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";

export interface CurrentCustomerCallbacks {
  onCustomerChange?: (customer: Customer) => void;
  onCustomerUnresolvable?: () => void;
}

interface CurrentCustomerOptions extends CurrentCustomerCallbacks {
  customers: Customer[];
  isListSettled: boolean;
  activeSegmentId: string;
}

/** The customer whom the URL names. A URL that names nobody is replaced by that of the list. */
export function useCurrentCustomer({
  customers,
  isListSettled,
  activeSegmentId,
  ...callbacks
}: CurrentCustomerOptions) {
  const { customerId } = useParams();
  const readSearch = useSearchReader();
  const navigate = useNavigate();
  const { data, error, isLoading, refetch } = useMergedCustomer(customerId);
  const isNotFound = isCDPNotFound(error);
  // The id may be that of a chat's customer whose contact has another id.
  const email = useRealTimeCustomer(customerId ?? "")?.email;
  const currentCustomer = data ?? (isNotFound && email ? customers.find((one) => one.email === email) : undefined);
  const isMissing = isNotFound && !currentCustomer;

  const leave = useEffectEvent(() => {
    callbacks.onCustomerUnresolvable?.();
    void navigate(`${AppPaths.customers.contacts}/${activeSegmentId}${readSearch()}`, { replace: true });
  });
  useEffect(() => {
    if (isMissing && isListSettled) leave();
  }, [isMissing, isListSettled]);

  const lastId = useRef<string>(undefined);
  useEffect(() => {
    if (!currentCustomer || currentCustomer.id === lastId.current) return;
    lastId.current = currentCustomer.id;
    callbacks.onCustomerChange?.(currentCustomer);
  });

  return {
    currentCustomer,
    isResolving: isLoading || (isMissing && !isListSettled),
    /** Set while the request has failed for another reason than an unknown id. */
    retry: error && !isNotFound ? () => void refetch() : undefined,
  };
}
