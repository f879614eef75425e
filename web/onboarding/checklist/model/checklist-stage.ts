import { useSuspenseQueries, useSuspenseQuery } from "@tanstack/react-query";
import { useDeferredValue, useMemo } from "react";
import { noop } from "@/foundation/async/noop";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import type { Organization } from "@/services/accounts/organizations/organizations.types";
import { Product } from "@/services/accounts/products/products";
import { licenseInfoQuery } from "@/services/agent-chat/license-info.get";
import { parseChannelLicenseProperties } from "@/services/channels/use-chat-channel-license-properties";
import { ClientType } from "@/services/configuration/properties/client-types";
import { getIntegratedChatChannelClientId } from "@/services/configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { licensesQuery } from "@/services/fernholt/licenses/licenses.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getTodayPulseRequest, mapPulseToGoalCounters } from "@/services/reports/goal-counters";
import { type PulseRequest, pulseQuery } from "@/services/reports/pulse.get";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";
import { isChecklistStepCompleted, useChecklistSteps } from "./checklist-steps";

/** The stages of a new workspace, in their order. They are also the tabs of the checklist. */
export const CHECKLIST_STAGES = ["get-started", "reach-first-goal", "keep-growing"] as const;
export type ChecklistStage = (typeof CHECKLIST_STAGES)[number];

export const isChecklistStage = (value: unknown): value is ChecklistStage =>
  CHECKLIST_STAGES.some((stage) => stage === value);

/** The first goal of every workspace: to have served this many customers. */
export const FIRST_GOAL_CUSTOMERS = 3;

const REFRESH = MS_PER_MINUTE;
const STALE_TIME = REFRESH / 2;

const getProperties = (channel: ClientType) => ({
  ...licensePropertiesQuery.getOptions({ namespace: getIntegratedChatChannelClientId(channel) }),
  ...FRESHNESS.minute,
});

/** Whether customers can reach the workspace on its website, by e-mail, on Messenger or through Twilio. Suspends. */
export function useHasLiveChannel(): boolean {
  const hasTickets = usePermission(Permission.TicketingModuleAccess);
  const helpDeskQueries: (typeof licensesQuery.options)[] = hasTickets ? [licensesQuery.options] : [];
  const [helpDeskLicenses] = useSuspenseQueries({ queries: helpDeskQueries });
  const [license, websites, messenger, twilio] = useSuspenseQueries({
    queries: [
      licenseInfoQuery.getOptions(),
      inactiveWebsitesQuery.getOptions(),
      getProperties(ClientType.FACEBOOK_MESSENGER),
      getProperties(ClientType.TWILIO),
    ],
  });
  const { data: helpDesk } = licenseQuery.useQuery(helpDeskLicenses?.data[0] ?? "", { enabled: false });
  const isOnboarded = (channel: ClientType, { data }: typeof messenger) =>
    parseChannelLicenseProperties(data, getIntegratedChatChannelClientId(channel)).isOnboarded;
  return (
    (Boolean(license.data.license_id) && websites.data.channel.active) ||
    Boolean(helpDesk?.flags?.defaultInboxUsed) ||
    isOnboarded(ClientType.FACEBOOK_MESSENGER, messenger) ||
    isOnboarded(ClientType.TWILIO, twilio)
  );
}

const getCreationTime = ({ products, created_at }: Organization): string | undefined =>
  products.find(({ product }) => product === Product.ZideVaz)?.created_at ?? created_at;

/** Asks for the figures from the workspace's creation to the end of today. */
function getLifetimePulseRequest(organization: Organization): PulseRequest {
  const today = getTodayPulseRequest();
  return { ...today, filters: { ...today.filters, from: getCreationTime(organization) ?? today.filters.from } };
}

/** How many customers the workspace has served since it was created. Suspends. */
export function useServedCustomersCount(): number {
  const { data: organization } = organizationQuery.useSuspenseQuery();
  // Its figures end with the day, so the next day needs a new request even if nothing else has changed.
  useCurrentDate();
  // It changes with the hour, too. Until the new figures have come, the last ones stay.
  const request = useDeferredValue(JSON.stringify(getLifetimePulseRequest(organization)));
  const options = useMemo(() => pulseQuery.getOptions(JSON.parse(request) as PulseRequest), [request]);
  const { data } = useSuspenseQuery({ ...options, refetchInterval: REFRESH, staleTime: STALE_TIME });
  return mapPulseToGoalCounters(data).counterProps.clients.mainValue;
}

interface StageFacts {
  hasLiveChannel: boolean;
  areStepsCompleted: boolean;
  servedCustomers: number;
}

export function resolveChecklistStage({
  hasLiveChannel,
  areStepsCompleted,
  servedCustomers,
}: StageFacts): ChecklistStage {
  if (!hasLiveChannel && !areStepsCompleted) return "get-started";
  return servedCustomers >= FIRST_GOAL_CUSTOMERS ? "keep-growing" : "reach-first-goal";
}

/** How far the workspace has come. Suspends until that is known. */
export function useChecklistStage(): ChecklistStage {
  const hasLiveChannel = useHasLiveChannel();
  const steps = useChecklistSteps();
  const servedCustomers = useServedCustomersCount();
  const areStepsCompleted = steps.length > 0 && steps.every(({ status }) => isChecklistStepCompleted(status));
  return resolveChecklistStage({ hasLiveChannel, areStepsCompleted, servedCustomers });
}

/** Requests all that the stage depends on side by side, where the hooks would ask for one after the other. */
export function prefetchChecklistStage(): void {
  void licenseInfoQuery.prefetch();
  void inactiveWebsitesQuery.prefetch();
  if (!lacksPermission(Permission.TicketingModuleAccess)) void licensesQuery.prefetch();
  for (const channel of [ClientType.FACEBOOK_MESSENGER, ClientType.TWILIO])
    void queryClient().prefetchQuery(getProperties(channel));
  void organizationQuery
    .ensure()
    .then((organization) => pulseQuery.prefetch(getLifetimePulseRequest(organization)), noop);
}
