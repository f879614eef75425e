import { skipToken, useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { customersKeys, PUSH_FED } from "@/services/agent-chat/customers/customers.keys";

/** Without a connection no list arrives, and the screen then reads as empty. */
const LONGEST_WAIT = 5000;

/** Whether the list of visitors, which is pushed after the login, is there. It may be empty. */
export function useHaveVisitorsArrived(): boolean {
  const { isSuccess } = useQuery({ ...PUSH_FED, queryKey: customersKeys.customers, queryFn: skipToken });
  const [isOverdue, setIsOverdue] = useState(false);
  useEffect(() => {
    if (isSuccess) return;
    const timer = setTimeout(() => setIsOverdue(true), LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [isSuccess]);
  return isSuccess || isOverdue;
}
