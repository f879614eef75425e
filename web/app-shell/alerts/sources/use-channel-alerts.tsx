/*
 * Turns the error states of six chat channels into alerts. A broken channel gets an error of its
 * own. Channels that wait for their set-up each get a warning, but when more than one remains a
 * summary shows in their place. The right to manage applications decides between the admin's text
 * with a button and the agent's text without one. Dismissals live in component state, so they are
 * gone after a reload.
 */
import { useState } from "react";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useRouter } from "@/routing/use-router";
import {
  type ChannelErrorAction,
  type ChannelErrorConfig,
  isPostMigrationSetupConfig,
  POST_MIGRATION_CHANNELS,
  type PostMigrationChannel,
} from "@/services/channels/channel-error-configs";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { Permission } from "@/services/permissions/permissions";
import type { AlertAction, GlobalAlert } from "../global-alert";
import type { AlertInput } from "../use-global-alerts";

/**
 * Returns a plain function because actions are built inside conditions and loops, where the
 * router's hook couldn't be called.
 */
function useActionBuilder(): (action: ChannelErrorAction) => AlertAction {
  const router = useRouter();
  return (action) => {
    // Only an internal link sets a page, so only that button can be left out on the page it leads
    // to.
    switch (action.type) {
      case "internal-link":
        return { label: action.label, page: action.to, onClick: () => void router.navigate(action.to) };
      case "external-link":
        return { label: action.label, onClick: () => void openExternalUrl(action.href) };
      case "external-redirect":
        return { label: action.label, loading: action.isLoading, onClick: () => action.onClick() };
    }
  };
}

/** The broken channels, then the ones that still need their set-up after the move from the legacy products. */
export function useChannelAlerts({ can }: AlertInput): { errors: GlobalAlert[]; warnings: GlobalAlert[] } {
  // Written out one by one, since hooks have to run in the same order on every render. The keys
  // become part of the alert ids, such as sms-global-error.
  const states = {
    twilio: useChatChannelErrorState("twilio"),
    messenger: useChatChannelErrorState("messenger"),
    whatsapp: useChatChannelErrorState("whatsapp"),
    instagram: useChatChannelErrorState("instagram"),
    telegram: useChatChannelErrorState("telegram"),
    sms: useChatChannelErrorState("sms"),
  };
  const [dismissed, setDismissed] = useState<PostMigrationChannel[]>([]);
  // Closing the summary silences the single warnings too, because isReady covers both.
  const [isSummaryDismissed, setIsSummaryDismissed] = useState(false);
  const router = useRouter();
  const buildAction = useActionBuilder();
  const canManage = can(Permission.ManageQuintaroApplications);

  const describe = ({ global }: ChannelErrorConfig) => ({
    content: canManage ? global.adminText : global.agentText,
    primaryCta: canManage ? buildAction(global.action) : undefined,
  });

  // Follows the order of the keys in states, so an error of twilio comes first. These alerts have
  // no close button and stay as long as the configuration is an error.
  const errors = Object.entries(states).flatMap(([channel, { errorConfig }]): GlobalAlert[] =>
    errorConfig?.kind === "error"
      ? [
          {
            id: `${channel}-global-error`,
            kind: canManage ? "error" : (errorConfig.global.agentAlertKind ?? "error"),
            isVisible: true,
            ...describe(errorConfig),
          },
        ]
      : [],
  );

  // Waits for every channel that counts here. Otherwise one could be found first and its own
  // warning would flash up before a second turned it into the summary.
  const isReady = !isSummaryDismissed && POST_MIGRATION_CHANNELS.every((channel) => !states[channel].isLoading);
  // Closing the last single warning takes the list from 1 to 0, and then neither a warning nor the
  // summary shows.
  const remaining = POST_MIGRATION_CHANNELS.filter(
    (channel) => isPostMigrationSetupConfig(states[channel].errorConfig) && !dismissed.includes(channel),
  );
  const warnings = remaining.flatMap((channel): GlobalAlert[] => {
    const { errorConfig } = states[channel];
    // The filter above looked at the same value, but that doesn't narrow the type of this second
    // lookup.
    if (!errorConfig) return [];
    return [
      {
        id: `${channel}-setup`,
        kind: "warning",
        isVisible: isReady && remaining.length === 1,
        closeButton: { onClick: () => setDismissed((channels) => [...channels, channel]) },
        ...describe(errorConfig),
      },
    ];
  });
  // With three channels remaining only this shows; once two of them are set up, the third one's
  // own warning takes over.
  const summary: GlobalAlert = {
    id: "channels-setup",
    kind: "warning",
    isVisible: isReady && remaining.length > 1,
    content: canManage
      ? "Connect your channels again to keep sending and receiving messages."
      : "Some channels are disconnected. Ask an admin to connect them again.",
    closeButton: { onClick: () => setIsSummaryDismissed(true) },
    primaryCta: canManage
      ? {
          label: "Connect channels",
          page: SettingsPaths.CHANNELS,
          onClick: () => void router.navigate(SettingsPaths.CHANNELS),
        }
      : undefined,
  };
  return { errors, warnings: [...warnings, summary] };
}
