/*
 * Answers whether the activation reminder is due, with `undefined` for as long as that is unknown.
 * It works in stages to spare requests: flag, permission, migration and age make a candidate, a
 * candidate's store and agents are loaded, and the chat report is requested only if these leave
 * the business eligible. The hooks run on every render, and `enabled` holds the requests back.
 */
import { currentTimeZone } from "@/foundation/format/date.convert";
import { endOfDayClamped, startOfDayClamped } from "@/foundation/format/day-bounds-clamped";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useNow } from "@/foundation/react/use-now";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { sortAiAgentsByAge } from "@/services/ai-agents/agents/oldest-ai-agent";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { useSuspenseLegacyProductsOrEmpty } from "@/services/onboarding/legacy-products.get";
import { useMigrationStatus } from "@/services/onboarding/migration-status";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { storeQuery } from "@/services/user-configuration/store.get";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";

/** A business that has just moved gets this long to turn on its AI agent without a reminder. */
const MIN_AGE = MS_PER_DAY;

/**
 * Shared by the condition, which reads the mark, and the modal, which sets it, so both use the
 * same key.
 */
export const useActivationReminderMark = () => useSeenMark(getStoreKeys().SETUP.AI_AGENT_ACTIVATION_MODAL.CLOSED);

/**
 * A missing date is not old enough, nor is one that can't be parsed, since comparing `NaN` yields
 * false. Exactly one day is enough.
 */
const isOldEnough = (createdAt: string | undefined, now: number): boolean =>
  createdAt !== undefined && now - Date.parse(createdAt) >= MIN_AGE;

/** Whether a migrated business has an AI agent that could answer, but has never answered anyone. */
export function useAiAgentActivationCondition(): boolean | undefined {
  const canManage = useCanManageAiAgents();
  const { isMigrated } = useMigrationStatus();
  const { created_at: migratedAt } = useSuspenseLegacyProductsOrEmpty().data;
  const isOld = useNow((now) => isOldEnough(migratedAt, now));
  const isEnabled = environmentFlags().isEnabled(EnvironmentFlag.AiAgentActivationModal);
  const isCandidate = isEnabled && canManage && isMigrated && isOld;

  // Queried here for its loading state, so that an absent mark isn't taken for unseen before the
  // store has arrived.
  const mark = storeQuery.useQuery({ enabled: isCandidate });
  const { isUnseen } = useActivationReminderMark();
  const agents = aiAgentsQuery.useQuery({ enabled: isCandidate });
  const [agent] = sortAiAgentsByAge(useCachedEntities<AiAgent>(agents.data, aiAgentsKeys.getAgent));
  // Can be `undefined` when there is no agent, hence the `Boolean` further down. An agent without
  // sources has nothing to answer from.
  const isEligible = isCandidate && isUnseen && agent && !agent.enabled && agent.sources.length > 0;

  const { data: organization } = organizationQuery.useSuspenseQuery();
  const filters = {
    from: startOfDayClamped(organization.created_at ?? 0),
    to: endOfDayClamped(Date.now()),
    ai_agents: { exists: true },
  };
  const report = useTotalChatsQuery([{ distribution: "year", timezone: currentTimeZone(), filters }], {
    enabled: Boolean(isEligible),
  });

  // Must come before the eligibility check: without the agents loaded that check fails, and a
  // passing state would be reported as a settled no.
  if (isCandidate && (mark.isLoading || agents.isLoading)) return undefined;
  if (!isEligible) return false;
  // A total of 0 gives true and a total of 3 gives false. A failed report gives false as well, so
  // the reminder needs proof that nobody was answered.
  return report.isLoading ? undefined : report.isSuccess && !report.data[0]?.total;
}
