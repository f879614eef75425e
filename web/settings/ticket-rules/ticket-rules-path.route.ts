/*
 * Renders nothing itself: it steers the surrounding iframe to the hosted counterpart of the
 * current path and tells it which rule to highlight. The view is tracked on mount, so moving
 * between rules while mounted isn't counted again.
 */
import { useEffect } from "react";
import { useLocation, useSearchParams } from "react-router";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useIframeContext } from "@/routing/frames/iframe-context";
import { track } from "@/services/analytics/analytics.instance";

const { settings, hosted, highlightParam } = ticketRulesPaths;

/** Keeps the hosted rules on the page's path. */
export default function TicketRulesFramePath() {
  const { pathname } = useLocation();
  const [searchParams] = useSearchParams();
  const { navigateTo, emit } = useIframeContext();
  const ruleId = searchParams.get(highlightParam);

  useMountEffect(() => {
    const source = searchParams.get("source");
    track().ticketRulesListViewed({ path: pathname, ...(source !== null && { source }) });
  });

  useEffect(() => {
    // The rule id is encoded because `searchParams.get` returned it decoded. `slice(1)` below
    // drops the leading slash of the hosted path.
    const query = ruleId ? `?${highlightParam}=${encodeURIComponent(ruleId)}` : "";
    navigateTo(pathname.replace(settings, hosted).slice(1) + query);
  }, [pathname, ruleId, navigateTo]);

  useEffect(() => {
    if (ruleId) emit({ type: "rule:highlight", payload: { ruleId } });
  }, [ruleId, emit]);

  return null;
}
