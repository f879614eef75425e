import { throttle } from "es-toolkit";
import { useEffect, useState } from "react";
import { subscribeToCacheChanges } from "@/foundation/query/cache-changes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readCustomerIds } from "@/services/agent-chat/customers/customers";
import { customersKeys } from "@/services/agent-chat/customers/customers.keys";

const THROTTLE_WINDOW = 5000;

const readCount = () => readCustomerIds().length;

/** The number of listed customers. However many come and go, it re-renders at most every five seconds. */
export function useThrottledVisitorsOnlineCount(): number {
  const [count, setCount] = useState(readCount);
  useEffect(() => {
    const update = throttle(() => setCount(readCount()), THROTTLE_WINDOW);
    const unsubscribe = subscribeToCacheChanges(queryClient().getQueryCache(), customersKeys.customers, update);
    setCount(readCount());
    return () => {
      unsubscribe();
      update.cancel();
    };
  }, []);
  return count;
}
