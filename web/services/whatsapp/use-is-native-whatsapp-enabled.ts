import { useIsAppInstalled } from "../applications/use-installed-apps";
import { getIntegratedChatChannelAppId } from "../configuration/properties/integrated-chat-channel";

/** True while the installed applications are being fetched, false when that fails. */
export const useIsNativeWhatsAppEnabled = (): boolean =>
  useIsAppInstalled({ id: getIntegratedChatChannelAppId("whatsapp"), optimistic: true });
