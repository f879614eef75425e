/*
 * Collects the alerts of all sources into one ordered list. The permission resolver, the channels
 * and the AI agents are read once here and passed to the sources as a shared input. Each source
 * decides on its own visibility, so the list may hold alerts that are hidden.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import type { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import type { GlobalAlert } from "./global-alert";
import { useAiAgentAlerts } from "./sources/use-ai-agent-alerts";
import { useDesktopAppAlert, useMobileAppAlert, useNotificationsAlert } from "./sources/use-app-alerts";
import { useAvailabilityAlerts } from "./sources/use-availability-alerts";
import { useChannelAlerts } from "./sources/use-channel-alerts";
import { useManualRoutingAlert } from "./sources/use-manual-routing-alert";
import {
  useAdditionalChannelsAlert,
  useBusinessDomainAlert,
  useEmailForwardingAlert,
  useInviteTeammatesAlert,
  useNoChannelsAlert,
  useTicketRulesAlert,
} from "./sources/use-setup-alerts";
import { useInstallCodeAlert, useNewStoreAppAlert, useStoreReconnectAlerts } from "./sources/use-website-alerts";
import { useWorkspaceChannels, type WorkspaceChannels } from "./sources/use-workspace-channels";

/** What the sources of the alerts share. An alert stays hidden until all that it depends on is known. */
export interface AlertInput {
  can: (permission: Permission) => boolean;
  channels: WorkspaceChannels;
  /** Undefined until they are loaded. */
  aiAgents: AiAgent[] | undefined;
  onOpenMobileAppModal: () => void;
}

/** Everything that the workspace may have to be told, the most important first. Suspends until the rights are known. */
export function useGlobalAlerts({ onOpenMobileAppModal }: Pick<AlertInput, "onOpenMobileAppModal">): GlobalAlert[] {
  const { resolver: can } = usePermissionResolver();
  const { data: aiAgentIds } = aiAgentsQuery.useQuery();
  const aiAgents = useCachedEntities<AiAgent>(aiAgentIds, aiAgentsKeys.getAgent);
  // The ids tell whether the agents are known. Until they arrive the value is undefined, which
  // keeps "not loaded" apart from a workspace without agents.
  const input = { can, channels: useWorkspaceChannels(), aiAgents: aiAgentIds && aiAgents, onOpenMobileAppModal };

  // These two hooks are called ahead of the list because their results go to separate places in
  // it: channel errors come first and channel warnings only after the store reconnections.
  const channelAlerts = useChannelAlerts(input);
  const availability = useAvailabilityAlerts(input);
  // The position in this array is the priority, and also the order in which the remaining hooks
  // run. Entries can be moved, but a hook must not be called under a condition; a source with
  // nothing to say returns a hidden alert or an empty array.
  return [
    ...channelAlerts.errors,
    useInstallCodeAlert(input),
    ...useStoreReconnectAlerts(input),
    ...channelAlerts.warnings,
    ...useNewStoreAppAlert(input),
    useEmailForwardingAlert(input),
    useNoChannelsAlert(input),
    ...useAiAgentAlerts(input),
    useNotificationsAlert(input),
    useBusinessDomainAlert(input),
    useMobileAppAlert(input),
    availability.accepting,
    useDesktopAppAlert(),
    useTicketRulesAlert(input),
    useInviteTeammatesAlert(input),
    useAdditionalChannelsAlert(input),
    useManualRoutingAlert(input),
    availability.activation,
  ];
}
