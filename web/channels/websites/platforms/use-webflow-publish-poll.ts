import { useRef } from "react";
import { sleep } from "@/foundation/async/promise-utils";
import { queryClient } from "@/foundation/query/query-client.instance";
import { webflowSiteQuery } from "@/services/websites/webflow";

const INTERVAL = 3000;
const ATTEMPTS = 60;

/** A poll outlives its component, but not the next poll from it. */
export function useWebflowPublishPoll({ siteId, eamUuid }: { siteId: string; eamUuid: string }) {
  const running = useRef<AbortController>(undefined);

  /** Resolves to whether a publication newer than the given one was seen. */
  async function poll(previous: string | null | undefined): Promise<boolean> {
    running.current?.abort();
    running.current = new AbortController();
    const { signal } = running.current;
    for (let attempt = 0; attempt < ATTEMPTS; attempt += 1) {
      await sleep(INTERVAL);
      if (signal.aborted) return false;
      // A failed read says nothing about the publication, so the next attempt follows.
      const site = await queryClient()
        .fetchQuery(webflowSiteQuery(siteId, eamUuid, { staleTime: 0 }))
        .catch(() => undefined);
      if (site?.lastPublished && site.lastPublished !== previous) return true;
    }
    return false;
  }

  return { poll };
}
