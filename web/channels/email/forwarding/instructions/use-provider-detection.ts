/*
 * Looks up the provider behind an address and reports each finished lookup to analytics. The
 * address is normalized first, and that key drives both the query and the check against repeated
 * events.
 */
import { useEffect, useRef } from "react";
import { track } from "@/services/analytics/analytics.instance";
import { emailProviderQuery } from "@/services/fernholt/mailboxes/email-provider.get";
import type { ForwardingFlowSource } from "@/stores/settings/settings-modals";

/** Finds out who hosts an e-mail address. A failed lookup counts as no provider: the user then picks one. */
export function useProviderDetection(email: string, flowSource: ForwardingFlowSource) {
  // Spaces around the address and differences in case lead to the same key, so they cause neither
  // a new lookup nor a second event.
  const key = email.trim().toLowerCase();
  const { data, isPending } = emailProviderQuery.useQuery(key, { enabled: key !== "", retry: false });
  const detectedProvider = data?.provider ?? null;
  const trackedKey = useRef("");

  useEffect(() => {
    // Waits for the result, then reports a key once, even if the effect runs again because
    // `flowSource` changed.
    if (isPending || trackedKey.current === key) return;
    trackedKey.current = key;
    track().emailChannelFwProviderDetected({
      email_forwarding_flow_source: flowSource,
      email_provider: detectedProvider ?? "not_found",
    });
  }, [isPending, key, detectedProvider, flowSource]);

  // A lookup that never starts must not look like one in progress, so a blank address is ruled out
  // explicitly.
  return { detectedProvider, isDetectingProvider: key !== "" && isPending };
}
