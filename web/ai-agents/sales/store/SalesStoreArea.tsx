/*
 * Decides what stands in an agent's store area. Without a website it is the box to connect one;
 * otherwise the setup state picks the setup box or the store's header. Both of those suspend while
 * the website loads, so a boundary around them handles loading and failure.
 */
import { useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { isNotFound } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import { WebsiteSetupState } from "@/services/upsell/use-assign-website-to-agent";
import { ConnectStoreBox } from "./ConnectStoreBox";
import { FinishSetupBox } from "./FinishSetupBox";
import { StoreHeader } from "./StoreHeader";

interface SalesStoreAreaProps {
  agentId: string;
  websiteUuid: string | null;
  websiteSetupState: WebsiteSetupState;
}

/** The store that an agent sells in, or a box to connect one. */
export function SalesStoreArea({ agentId, websiteUuid, websiteSetupState }: SalesStoreAreaProps) {
  // Keeps the uuid that wasn't found instead of a flag. If "a" is missing and the prop changes to
  // "b", the comparison in the fallback turns false without a reset.
  const [missingUuid, setMissingUuid] = useState<string | null>(null);
  // The key remounts the box when the agent changes, so no state from the previous agent remains.
  const connectBox = <ConnectStoreBox key={agentId} agentId={agentId} />;
  if (!websiteUuid) return connectBox;

  // Only a not-found error brings up the connect box. Any other error is logged and leaves the
  // fallback false.
  function handleError(error: unknown): void {
    if (isNotFound(error)) setMissingUuid(websiteUuid);
    else logError("Failed to load an AI agent's store", error);
  }
  const Store = websiteSetupState === WebsiteSetupState.FinishSetup ? FinishSetupBox : StoreHeader;
  return (
    <ContentBoundary
      resetKeys={[websiteUuid]}
      // A website that was deleted leaves the agent without a store.
      fallback={missingUuid === websiteUuid && connectBox}
      loadingFallback={<SkeletonText animated width="100%" height={40} />}
      onError={handleError}
    >
      <Store websiteUuid={websiteUuid} />
    </ContentBoundary>
  );
}
