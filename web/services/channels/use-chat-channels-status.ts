/*
 * Gathers the configuration and installation state of all integrated chat channels and regroups it
 * by property. The result of the previous render is kept in a ref and reused wherever nothing has
 * changed, so that the maps can serve as memo dependencies.
 */
import { replaceEqualDeep } from "@tanstack/react-query";
import { mapValues } from "es-toolkit";
import { useRef } from "react";
import type { ChatChannel } from "../agent-chat/chats/chat-channel";
import { useIsAppInstalled } from "../applications/use-installed-apps";
import { getIntegratedChatChannelAppId } from "../configuration/properties/integrated-chat-channel";
import { useIsChatChannelConfigured } from "./use-is-chat-channel-configured";

type ChatChannelsStatus = Record<
  "connected" | "onboarded" | "installed" | "loading" | "error",
  Record<ChatChannel, boolean>
>;

function useChannel(channel: ChatChannel) {
  const isInstalled = useIsAppInstalled({ id: getIntegratedChatChannelAppId(channel) });
  return { ...useIsChatChannelConfigured(channel), isInstalled };
}

/** The state of every integrated channel. Each map keeps its identity until one of its values changes. */
export function useChatChannelsStatus(): ChatChannelsStatus {
  // One call per channel, written out to keep the order of hooks fixed.
  const channels = {
    messenger: useChannel("messenger"),
    twilio: useChannel("twilio"),
    whatsapp: useChannel("whatsapp"),
    sms: useChannel("sms"),
    instagram: useChannel("instagram"),
    telegram: useChannel("telegram"),
  };
  // Turns the table round: channels.sms.isConnected becomes connected.sms.
  const status = {
    connected: mapValues(channels, ({ isConnected }) => isConnected),
    onboarded: mapValues(channels, ({ isOnboarded }) => isOnboarded),
    installed: mapValues(channels, ({ isInstalled }) => isInstalled),
    loading: mapValues(channels, ({ isLoading }) => isLoading),
    error: mapValues(channels, ({ isError }) => isError),
  };
  const stable = useRef(status);
  // replaceEqualDeep reuses the old object for each part that is equal. If only loading.sms
  // changes, `loading` is new and `connected` is the same object as before.
  stable.current = replaceEqualDeep(stable.current, status);
  return stable.current;
}
