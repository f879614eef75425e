import { useState } from "react";

/** Shows a switch in its new position while the request that changes it runs. */
export function useOptimisticStatusToggle<Status = boolean>() {
  const [pending, setPending] = useState<ReadonlyMap<string, Status>>(new Map());

  async function toggleStatus(id: string, status: Status, request: (status: Status) => Promise<unknown>) {
    setPending((current) => new Map(current).set(id, status));
    try {
      await request(status);
    } finally {
      setPending((current) => new Map([...current].filter(([otherId]) => otherId !== id)));
    }
  }

  return {
    isToggling: (id: string) => pending.has(id),
    getStatus: (id: string, storedStatus: Status) => pending.get(id) ?? storedStatus,
    toggleStatus,
  };
}
