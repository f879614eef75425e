/** How far an AI agent is from answering customers. */
export const AiAgentReadinessStatus = {
  NotLaunched: "not-launched",
  SetupRequired: "setup-required",
  Launched: "launched",
  LaunchedWithoutSources: "launched-without-sources",
  TurnedOff: "turned-off",
  BlockedByManualRouting: "blocked-by-manual-routing",
} as const;
export type AiAgentReadinessStatus = (typeof AiAgentReadinessStatus)[keyof typeof AiAgentReadinessStatus];

export interface AiAgentSetup {
  hasActiveMessagingChannel: boolean;
  isAcceptingChats: boolean;
  /** At least one knowledge source can be used. */
  hasSources: boolean;
}

/** Blocked agents accept chats, but their teams leave every chat to be picked up by hand. */
export function getAiAgentReadinessStatus({
  hasActiveMessagingChannel,
  isAcceptingChats,
  hasSources,
  isBlockedByManualRouting = false,
}: AiAgentSetup & { isBlockedByManualRouting?: boolean }): AiAgentReadinessStatus {
  if (hasActiveMessagingChannel && isAcceptingChats) {
    if (isBlockedByManualRouting) return AiAgentReadinessStatus.BlockedByManualRouting;
    return hasSources ? AiAgentReadinessStatus.Launched : AiAgentReadinessStatus.LaunchedWithoutSources;
  }
  if (hasSources && isAcceptingChats) return AiAgentReadinessStatus.NotLaunched;
  if (hasSources && hasActiveMessagingChannel) return AiAgentReadinessStatus.TurnedOff;
  return AiAgentReadinessStatus.SetupRequired;
}

export const countRemainingSetupSteps = (setup: AiAgentSetup): number =>
  [setup.isAcceptingChats, setup.hasSources, setup.hasActiveMessagingChannel].filter((isDone) => !isDone).length;
