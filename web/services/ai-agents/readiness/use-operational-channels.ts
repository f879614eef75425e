/*
 * Works out on which channels an agent can really answer. The channel statuses give the active
 * ones, the integrations are then asked about those, and an active channel drops out when its
 * integration reports an error or has no usable account or number.
 */
import { CHAT_CHANNELS } from "../../channels/chat-channels";
import { type ChannelStatus, toChannelStatusId, useChannelStatuses } from "../../channels/use-channel-statuses";
import { useInstagramChannelStatus } from "../../instagram/use-instagram-channel-status";
import { useFanpagesStatus } from "../../messenger/use-messenger-channel-status";
import { useTwilioChannelStatus } from "../../twilio/use-twilio-channel-status";
import { useIsNativeWhatsAppEnabled } from "../../whatsapp/use-is-native-whatsapp-enabled";
import { useNativeWhatsAppStatus } from "../../whatsapp/use-native-whatsapp-status";

/** The channels on which AI agents answer, in the order of the launch guide. */
const AI_AGENT_CHANNELS: readonly ChannelStatus["id"][] = ["website-widget", ...CHAT_CHANNELS.map(toChannelStatusId)];

interface OperationalChannels {
  /** Connected, with an account or number that works. */
  operationalChannelIds: ReadonlySet<ChannelStatus["id"]>;
  isSettled: boolean;
}

/** The integrations are only asked about channels that are connected. */
export function useOperationalChannels(): OperationalChannels {
  const statuses = useChannelStatuses();
  const active = AI_AGENT_CHANNELS.filter((id) => statuses.some((status) => status.id === id && status.isActive));
  // The hook has to stay on the left of `&&`: on the right it would be skipped while WhatsApp is
  // inactive, and React needs the same hooks on every render.
  const isNativeWhatsApp = useIsNativeWhatsAppEnabled() && active.includes("whatsapp");
  const instagram = useInstagramChannelStatus({ enabled: active.includes("instagram") });
  const messenger = useFanpagesStatus({ enabled: active.includes("facebook-messenger") });
  const twilio = useTwilioChannelStatus({ enabled: active.includes("twilio") });
  const whatsApp = useNativeWhatsAppStatus({ enabled: isNativeWhatsApp });
  // WhatsApp counts as working without a check unless the native integration is in use, since its
  // number status is only requested then.
  const isWorking: Partial<Record<ChannelStatus["id"], boolean>> = {
    instagram: instagram.hasConnectedAccount && !instagram.hasIntegrationError,
    "facebook-messenger": messenger.hasConnectedFanpage && !messenger.hasIntegrationError,
    twilio: twilio.hasEnabledNumber && !twilio.hasIntegrationError,
    whatsapp: !isNativeWhatsApp || (whatsApp.hasConnectedNumber && !whatsApp.hasIntegrationError),
  };
  // Channels without an entry in `isWorking`, such as the website widget, count as soon as they
  // are active. The set keeps the order of `AI_AGENT_CHANNELS`.
  return {
    operationalChannelIds: new Set(active.filter((id) => isWorking[id] ?? true)),
    isSettled: [...statuses, instagram, messenger, twilio, whatsApp].every(({ isLoading }) => !isLoading),
  };
}
