import { configService } from "@/foundation/config/config.instance";
import type { Environment } from "@/foundation/config/config.types";

/** The applications and channels of the product family. Their values also name channels in URLs. */
export const ClientType = {
  AGENT_APP: "agent-app",
  APPLE_FOR_BUSINESS: "apple-for-business",
  CHAT_WIDGET: "chat-widget",
  PALLASTRIX: "pallastrix",
  QUINTARO_LITE: "quintaro-lite",
  QUINTARO_MOBILE_LEGACY: "quintaro-mobile-legacy",
  FACEBOOK_MESSENGER: "messenger",
  WHATSAPP: "whatsapp",
  WHATSAPP_BUSINESS: "whatsapp-business",
  RUXO_APP: "ruxo-app",
  INSTAGRAM: "instagram",
  TELEGRAM: "telegram",
  TWILIO: "twilio",
  SMS: "sms",
  LINE: "line",
  VIBER: "viber",
  LIVE_CALLS: "live-calls",
} as const;
export type ClientType = (typeof ClientType)[keyof typeof ClientType];

/** @public */
export const AGENT_CLIENT_TYPES: readonly ClientType[] = [
  ClientType.AGENT_APP,
  ClientType.CHAT_WIDGET,
  ClientType.PALLASTRIX,
  ClientType.QUINTARO_LITE,
  ClientType.QUINTARO_MOBILE_LEGACY,
  ClientType.RUXO_APP,
];

export const CHANNEL_CLIENT_TYPES: readonly ClientType[] = [
  ClientType.APPLE_FOR_BUSINESS,
  ClientType.FACEBOOK_MESSENGER,
  ClientType.WHATSAPP_BUSINESS,
  ClientType.WHATSAPP,
  ClientType.INSTAGRAM,
  ClientType.TELEGRAM,
  ClientType.TWILIO,
  ClientType.SMS,
  ClientType.LINE,
  ClientType.VIBER,
  ClientType.LIVE_CALLS,
];

const ABSENT_TYPES: Partial<Record<Environment, ClientType[]>> = {
  labs: [ClientType.LINE, ClientType.VIBER],
  staging: [ClientType.APPLE_FOR_BUSINESS, ClientType.LINE, ClientType.VIBER],
};

/**
 * The id of a client type, which keys its properties, its settings and its chats. Undefined if the environment lacks
 * the type.
 */
export function getClientId(type: ClientType): string | undefined {
  const { environment, config } = configService();
  if (ABSENT_TYPES[environment]?.includes(type)) return undefined;
  const { omnichannels } = config;
  const ids: Record<ClientType, string> = {
    ...config.clientIds,
    [ClientType.RUXO_APP]: config.auth.clientId,
    [ClientType.FACEBOOK_MESSENGER]: omnichannels.facebookMessengerClientId,
    [ClientType.WHATSAPP]: omnichannels.whatsappClientId,
    [ClientType.INSTAGRAM]: omnichannels.instagramClientId,
    [ClientType.TELEGRAM]: omnichannels.telegramClientId,
    [ClientType.TWILIO]: omnichannels.twilioClientId,
    [ClientType.SMS]: omnichannels.smsClientId,
  };
  return ids[type];
}

export function getClientType(clientId: string): ClientType | undefined {
  return Object.values(ClientType).find((type) => getClientId(type) === clientId);
}
