/*
 * Brings the numbers, pages, accounts and bots of all channels into one shape, so that callers
 * needn't know how each channel stores them. The lists are built from the workspace at each
 * lookup, so an `Asset` describes one moment and has to be looked up again after a change.
 * `describe` supplies the metadata that a new chat records, and `findAssetOfChat` goes the
 * opposite way, from that metadata to the asset.
 */
import type { ChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import { InstagramErrorCode } from "@/services/instagram/instagram.types";
import { isServingInbox } from "@/services/whatsapp/whatsapp.types";
import { FRAME_ORIGIN } from "../../../core/wire";
import type { Workspace } from "../../../core/workspace";
import type { StoredChat } from "../../chats/stored-chat";
import { CHANNEL_CLIENT_IDS, type ChannelName, channelName } from "../channel-properties";

/** A number, page, account or bot that customers can write to. */
export interface Asset {
  id: string;
  /** What its public link ends in. */
  handle: string;
  name: string;
  /** Its messages arrive as chats. */
  isReceiving: boolean;
  /** What the channel records about a chat with this user. */
  describe: (userId: string) => ChatChannelMetadata;
}

/**
 * The handle keeps only the digits: "+1 (415) 555-0123" becomes "14155550123". It is also all that
 * the chat records, so the chat's asset is later found by its handle, not its id.
 */
function toNumberAsset(id: string, phoneNumber: string, isReceiving: boolean): Asset {
  const handle = phoneNumber.replace(/\D/g, "");
  return { id, handle, name: phoneNumber, isReceiving, describe: () => ({ business_phone_number: handle }) };
}

/**
 * The order within a list matters, as a lookup without a key takes the first asset that receives
 * messages.
 */
const LISTS: Record<ChannelName, (workspace: Workspace) => Asset[]> = {
  whatsapp: ({ whatsapp }) =>
    whatsapp.numbers.map((number) => {
      const asset = toNumberAsset(number.id, number.display_phone_number, isServingInbox(number));
      const source = { business_phone_number: asset.handle, phone_number_id: number.id };
      // Replaces the plain description with one that also holds the number's id, by which its
      // chats are then found.
      return { ...asset, describe: (whatsapp_user_id) => ({ ...source, whatsapp_user_id }) };
    }),
  messenger: ({ messenger }) =>
    messenger.pages.map(({ page_id, page_name, error }) => ({
      id: page_id,
      handle: page_id,
      name: page_name,
      isReceiving: !error,
      describe: () => ({ page_id, page_name, opted_in_for_page_id: page_id }),
    })),
  // Errors are kept for all accounts together, so each account looks for those with its own id.
  // Missing permissions are the one error that doesn't stop its messages.
  instagram: ({ instagram }) =>
    instagram.accounts.map(({ id, username }) => ({
      id,
      handle: username,
      name: username,
      isReceiving: instagram.errors.every(
        ({ code, meta }) => meta.ig_account_id !== id || code === InstagramErrorCode.MissingPermissions,
      ),
      describe: () => ({ ig_account_id: id, ig_business_account_username: username }),
    })),
  telegram: ({ telegram }) =>
    telegram.bots.map(({ bot_id, username, display_name, status }) => ({
      id: String(bot_id),
      handle: username,
      name: display_name,
      isReceiving: status === "connected",
      // The bot's id is recorded as a number here but is a string in the asset, so
      // `findAssetOfChat` converts it before comparing.
      describe: (telegram_user_id) => ({ bot_id, tg_bot_display_name: display_name, telegram_user_id }),
    })),
  // A Twilio error is stored for the channel as a whole, so a single one stops every number, even
  // those that are enabled.
  twilio({ twilio, licenseProperties }) {
    const hasFailed = Boolean(licenseProperties[CHANNEL_CLIENT_IDS.twilio]?.error);
    return twilio.numbers.map(({ sid, phone_number, enabled }) =>
      toNumberAsset(sid, phone_number, enabled && !hasFailed),
    );
  },
  sms: ({ sms }) =>
    sms.numbers.map(({ phone_number_id, phone_number, status }) =>
      toNumberAsset(phone_number_id, phone_number, status === "active"),
    ),
};

/** The number, page, account or bot to which the chat's customer writes, if it is still connected. */
export function findAssetOfChat(
  workspace: Workspace,
  { properties }: StoredChat,
): (Asset & { channel: ChannelName }) | undefined {
  const source: ChatChannelMetadata & { client_id?: string } = properties.source ?? {};
  // A chat that didn't come from a channel has no matching client id and therefore no asset.
  const channel = channelName.options.find((name) => CHANNEL_CLIENT_IDS[name] === source.client_id);
  const { phone_number_id, page_id, ig_account_id, bot_id, business_phone_number } = source;
  // The business's number comes last, as the fallback for Twilio and SMS, whose chats record
  // nothing else.
  const id = phone_number_id ?? page_id ?? ig_account_id ?? bot_id ?? business_phone_number;
  // The check for an id is needed because `String(undefined)` would be looked up as a key. An
  // asset that is connected but broken is found too, so callers have to check `isReceiving`
  // themselves.
  const asset = channel && id !== undefined && findAsset(workspace, channel, String(id));
  return asset ? { ...asset, channel } : undefined;
}

/** The connected messaging channels, with the page on which a customer writes. The business's own SMS is still to come. */
export const listReachableChannels = (workspace: Workspace): { name: string; url: string }[] =>
  channelName.exclude(["sms"]).options.flatMap((channel) => {
    // Looked up without a key, so a channel whose assets are all broken is left out.
    const asset = findAsset(workspace, channel);
    const url = `${FRAME_ORIGIN}/outside/messages/${channel}/${asset?.handle}`;
    // Twilio is listed as "sms", while its link keeps "twilio", the name that the page's path is
    // parsed by.
    return asset ? { name: channel === "twilio" ? "sms" : channel, url } : [];
  });

/** By id or handle; without either, the first that receives messages. */
export const findAsset = (workspace: Workspace, channel: ChannelName, key?: string): Asset | undefined =>
  LISTS[channel](workspace).find(({ id, handle, isReceiving }) => (key ? id === key || handle === key : isReceiving));
