import { useMemo } from "react";
import { type ChannelStatus, useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { useOnboardingConfiguration } from "@/services/onboarding/configuration.get";

/** The keys of the onboarding configuration that differ from the channel's own name. */
const STATUS_IDS: Record<string, string> = { quintaro: "website-widget", messenger: "facebook-messenger" };

export interface WorkspaceChannels {
  statuses: ChannelStatus[];
  /** The channels that the business chose during its set-up. */
  selected: Set<string>;
  isConfigurationLoaded: boolean;
  isLoading: boolean;
  isActive: (id: ChannelStatus["id"]) => boolean;
  /** The business answers e-mails and has no chat widget. */
  isEmailOnly: boolean;
}

/** Which channels the business wants, and which of them work. */
export function useWorkspaceChannels(): WorkspaceChannels {
  const { data: configuration } = useOnboardingConfiguration();
  const statuses = useChannelStatuses();
  return useMemo(() => {
    const keys = Object.entries(configuration?.channels ?? {}).flatMap(([key, isSelected]) => (isSelected ? key : []));
    const selected = new Set(keys.map((key) => STATUS_IDS[key] ?? key));
    return {
      statuses,
      selected,
      isConfigurationLoaded: configuration !== undefined,
      // What failed to load is unknown too.
      isLoading: configuration === undefined || statuses.some(({ isLoading, isError }) => isLoading || isError),
      isActive: (id) => statuses.some((status) => status.id === id && status.isActive),
      isEmailOnly: selected.has("email") && !selected.has("website-widget"),
    };
  }, [configuration, statuses]);
}
