import { skipToken, useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { customersKeys, PUSH_FED } from "@/services/agent-chat/customers/customers.keys";

/** Without a connection no list arrives, and the screen then reads as empty. */
const LONGEST_WAIT = 5000;

const hasEntries = (ids: string[]) => ids.length > 0;

/** Whether anybody is on the website. Undefined until the list of visitors has been pushed, which follows the login. */
export function useHasVisitors(): boolean | undefined {
  const { data } = useQuery({
    ...PUSH_FED,
    queryKey: customersKeys.customers,
    queryFn: skipToken,
    select: hasEntries,
  });
  const hasArrived = data !== undefined;
  const [isOverdue, setIsOverdue] = useState(false);
  useEffect(() => {
    if (hasArrived) return;
    const timer = setTimeout(() => setIsOverdue(true), LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [hasArrived]);
  return data ?? (isOverdue ? false : undefined);
}
