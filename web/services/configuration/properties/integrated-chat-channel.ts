/*
 * Builds a table of chat channels by client type, with the ids taken from the configuration, and
 * answers lookups on it by key, slug, application id or client id. Each lookup calls
 * getIntegratedChatChannels, which builds the table anew, so no state is shared between calls.
 * Lookups by key go through getInfo, while searches by id go through listInfos in the order of the
 * table. Without a match the result is an empty string, undefined or false, depending on the
 * function.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { MS_PER_DAY, MS_PER_WEEK } from "@/foundation/format/milliseconds";
import { ClientType } from "./client-types";

/**
 * Binary megabytes: 25 * MIB is 26,214,400 bytes, not 25,000,000.
 */
const MIB = 1024 * 1024;

/**
 * All fields are present on a finished channel, because defineChannel fills in those that were
 * left out. Readers therefore check for null or false, not for a missing field.
 */
export interface IntegratedChatChannelConfig {
  info: {
    name: string;
    /** The channel's path segment in the settings. */
    slug: string;
    /** The channel's marketplace application. */
    appId: string;
    clientId: string;
    /** The Meta application that the administrator signs in to. */
    providerId: string | null;
    /** The channel also has an older integration that runs in a frame. */
    hasLegacyIntegration: boolean;
  };
  supports: Record<"attachments" | "banCustomer" | "emoticons" | "privateNotes" | "reactions", boolean>;
  /** Sizes are in bytes and windows in milliseconds; null means no limit. */
  limits: Record<
    | "imageAttachmentSizeLimit"
    | "attachmentSizeLimit"
    | "messageCharacterLimit"
    | "responseWindow"
    | "responseWindowExtended",
    number | null
  >;
}

type Config = IntegratedChatChannelConfig;

/**
 * This type has no entry in the table below, so the lookups by key treat it as unknown.
 */
export const liveCallsClientTypes: readonly ClientType[] = [ClientType.LIVE_CALLS];

/**
 * Completes a channel with defaults. The given values are spread last, so they win over the
 * defaults, and an explicit undefined would win as well. SMS, for example, passes only
 * `attachments: false` and a limit of 1 MiB: it keeps emoticons and private notes, and its other
 * four limits stay null.
 */
function defineChannel(
  info: Pick<Config["info"], "name" | "slug" | "appId" | "clientId"> & Partial<Config["info"]>,
  limits: Partial<Config["limits"]>,
  supports?: Partial<Config["supports"]>,
): Config {
  return {
    info: { providerId: null, hasLegacyIntegration: false, ...info },
    supports: {
      attachments: true,
      banCustomer: false,
      emoticons: true,
      privateNotes: true,
      reactions: false,
      ...supports,
    },
    limits: {
      imageAttachmentSizeLimit: null,
      attachmentSizeLimit: null,
      messageCharacterLimit: null,
      responseWindow: null,
      responseWindowExtended: null,
      ...limits,
    },
  };
}

/** The messaging channels that reach the inbox through our own integrations, with the current environment's ids. */
export function getIntegratedChatChannels(): Partial<Record<ClientType, Config>> {
  // Read at call time, so that importing this module doesn't itself need a configuration.
  const ids = getConfig().omnichannels;
  const { FACEBOOK_MESSENGER, TWILIO, SMS, WHATSAPP, INSTAGRAM, TELEGRAM } = ClientType;
  // The entries' order matters: listInfos keeps it, so it is the order of the slugs, and if two
  // channels had the same id, a search would find the earlier one.
  return {
    [FACEBOOK_MESSENGER]: defineChannel(
      {
        name: "Messenger",
        slug: FACEBOOK_MESSENGER,
        appId: ids.facebookMessengerAppId,
        clientId: ids.facebookMessengerClientId,
        providerId: ids.facebookMessengerMetaAppId,
        hasLegacyIntegration: true,
      },
      // Unlike the other channels', Messenger's extended window is the shorter one.
      {
        attachmentSizeLimit: 25 * MIB,
        messageCharacterLimit: 2000,
        responseWindow: MS_PER_WEEK,
        responseWindowExtended: MS_PER_DAY,
      },
    ),
    [TWILIO]: defineChannel(
      { name: "Twilio", slug: TWILIO, appId: ids.twilioAppId, clientId: ids.twilioClientId },
      { attachmentSizeLimit: 5 * MIB, messageCharacterLimit: 1600 },
    ),
    [SMS]: defineChannel(
      { name: "SMS", slug: SMS, appId: ids.smsAppId, clientId: ids.smsClientId },
      { attachmentSizeLimit: MIB },
      { attachments: false },
    ),
    [WHATSAPP]: defineChannel(
      {
        name: "WhatsApp",
        slug: WHATSAPP,
        appId: ids.whatsappAppId,
        clientId: ids.whatsappClientId,
        providerId: ids.whatsappMetaAppId,
      },
      { attachmentSizeLimit: 5 * MIB, responseWindow: MS_PER_DAY, responseWindowExtended: 3 * MS_PER_DAY },
      { banCustomer: true },
    ),
    [INSTAGRAM]: defineChannel(
      { name: "Instagram", slug: INSTAGRAM, appId: ids.instagramAppId, clientId: ids.instagramClientId },
      {
        imageAttachmentSizeLimit: 8 * MIB,
        attachmentSizeLimit: 25 * MIB,
        messageCharacterLimit: 1000,
        responseWindow: MS_PER_DAY,
        responseWindowExtended: MS_PER_WEEK,
      },
    ),
    [TELEGRAM]: defineChannel(
      { name: "Telegram", slug: TELEGRAM, appId: ids.telegramAppId, clientId: ids.telegramClientId },
      { imageAttachmentSizeLimit: 5 * MIB, attachmentSizeLimit: 20 * MIB, messageCharacterLimit: 4096 },
    ),
  };
}

/**
 * Undefined for a client type without an entry, which is why the getters below need a fallback.
 */
const getInfo = (key: ClientType) => getIntegratedChatChannels()[key]?.info;
const listInfos = () => Object.values(getIntegratedChatChannels()).map(({ info }) => info);

export const getIntegratedChatChannelName = (key: ClientType): string => getInfo(key)?.name ?? "";
/** @public */
export const getIntegratedChatChannelSlug = (key: ClientType): string => getInfo(key)?.slug ?? "";
export const getIntegratedChatChannelAppId = (key: ClientType): string => getInfo(key)?.appId ?? "";
export const getIntegratedChatChannelClientId = (key: ClientType): string => getInfo(key)?.clientId ?? "";
/**
 * An empty string has two meanings here: the key isn't in the table, or the channel has no
 * provider, as with SMS.
 */
export const getIntegratedChatChannelProviderId = (key: ClientType): string => getInfo(key)?.providerId ?? "";

/**
 * Goes through all client types, not only the channels. A type without an entry yields undefined,
 * which never equals a slug, so it is passed over.
 */
export const getIntegratedChatChannelKeyBySlug = (slug: string): ClientType | undefined =>
  Object.values(ClientType).find((key) => getInfo(key)?.slug === slug);

/** @public */
export const getIntegratedChatChannelSlugs = (): string[] => listInfos().map(({ slug }) => slug);

/**
 * Falls back to an empty string, whereas getChannelNameByClientId leaves undefined for its caller
 * to handle.
 */
export const getChannelNameByAppId = (id: string): string => listInfos().find(({ appId }) => appId === id)?.name ?? "";

/** @public */
export const getChannelNameByClientId = (id: string): string | undefined =>
  listInfos().find(({ clientId }) => clientId === id)?.name;

/**
 * Takes either a bare application id or an object that has one, and compares ids exactly.
 */
export function isIntegratedChannelApp(app: string | { id: string }): boolean {
  const id = typeof app === "string" ? app : app.id;
  return listInfos().some(({ appId }) => appId === id);
}

export const isNotIntegratedChannelApp = (app: string | { id: string }): boolean => !isIntegratedChannelApp(app);

/** @public */
export const isIntegratedChatChannel = (key?: string): boolean =>
  key !== undefined && Object.hasOwn(getIntegratedChatChannels(), key);
