/*
 * Gathers what the counter needs from several queries: today's pulse, the store's connection, the
 * chat widget, onboarding, qualification and the saved metric. The pulse is mapped to counters,
 * the leads figure is adjusted to the state of qualification, and the result goes to
 * WinsCounterView. Rendering waits until these sources have answered, and the pulse is then
 * polled.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { useOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getTodayPulseRequest, mapPulseToGoalCounters } from "@/services/reports/goal-counters";
import { useSalesStatusQuery } from "@/services/reports/organization-status.get";
import { pulseQuery } from "@/services/reports/pulse.get";
import { storeQuery } from "@/services/user-configuration/store.get";
import { useUpdateUserAppConfigurationKey } from "@/services/user-configuration/store.update";
import { findStoreValue, getStoreKeys, writeStoreValue } from "@/services/user-configuration/store-utils";
import type { MetricType } from "./metrics";
import { useLeadsQualification } from "./use-leads-qualification";
import { useSaleCloser } from "./use-sale-closer";
import { WinsCounterView } from "./WinsCounterView";

const REFRESH = 60_000;
/**
 * Shorter than the polling interval. Within these 30 seconds a new mount reuses the cached
 * figures, while the poll runs each minute regardless.
 */
const STALE_TIME = 30_000;

/** The metric on show, which follows the user from device to device. */
function usePersistedMetric() {
  const key = getStoreKeys().APP_CORE.WINS_COUNTER.METRIC;
  const clientId = getClientId(ClientType.RUXO_APP) ?? "";
  const { data: store, isFetched } = storeQuery.useQuery();
  // onMutate runs before the request is sent, so the choice is written locally without waiting for
  // the server.
  const { mutate } = useUpdateUserAppConfigurationKey(key.KEY_ID, {
    onMutate: ({ value }) => writeStoreValue(clientId, key, value, "string"),
  });
  // isFetched also turns true after a failed request, so a failure doesn't hide the counter; it
  // only leaves initialMetric undefined.
  return {
    isReady: isFetched,
    initialMetric: store && findStoreValue(store, clientId, key.KEY_ID)?.value,
    onMetricCommit: (value: MetricType) => mutate({ keyId: key.KEY_ID, value }),
  };
}

/** Counts today's results in the top bar. Shows nothing until all that it depends on is known. */
export function WinsCounter() {
  // A new day asks for its own figures.
  useCurrentDate();
  // The request is built anew on each render, so the render caused by a new date asks for the new
  // day. Until that answer arrives, keepPreviousData leaves the earlier figures on show.
  const { data } = pulseQuery.useQuery(getTodayPulseRequest(), {
    refetchInterval: REFRESH,
    staleTime: STALE_TIME,
    placeholderData: keepPreviousData,
  });
  // Keeps the same object between renders while the data is unchanged, which the memo for counters
  // relies on.
  const mapped = useMemo(() => data && mapPulseToGoalCounters(data), [data]);
  const sales = useSalesStatusQuery({ placeholderData: keepPreviousData });
  const { isWidgetInstalled } = useChatWidgetStatus();
  const hasAccessToLegacyProducts = usePermission(Permission.AccessToLegacyProducts);
  const onboarding = useOnboardingConfiguration();
  const { isReady, ...metric } = usePersistedMetric();
  const qualification = useLeadsQualification();
  const closer = useSaleCloser(mapped?.avatarInfo);

  // Qualified leads replace the main value only when qualification is on and its setup is no
  // longer due. With 8 leads of which 3 are qualified, the counter then shows 3, and in the other
  // cases 8. A missing qualified count becomes 0 instead of falling back to all leads.
  const counters = useMemo(() => {
    if (!mapped || !qualification) return undefined;
    const { leads, ...others } = mapped.counterProps;
    const countsQualified = qualification.isEnabled && !qualification.isCtaDue;
    const mainValue = countsQualified ? (leads.qualifiedLeadCount ?? 0) : leads.mainValue;
    return { ...others, leads: { ...leads, mainValue } };
  }, [mapped, qualification]);

  // Stands after all hooks, which must run on every render. The two isFetched checks accept
  // failures too, in which case the store counts as not connected and the intent is undefined,
  // unless earlier data is at hand.
  if (!counters || !qualification || !isReady || !sales.isFetched || !onboarding.isFetched) return null;
  const isStoreConnected = sales.data?.configured ?? false;
  return (
    <WinsCounterView
      {...metric}
      counters={counters}
      closer={closer}
      integrations={{ isStoreConnected, isWidgetInstalled, hasAccessToLegacyProducts }}
      qualification={qualification}
      intent={onboarding.data?.intent}
    />
  );
}
