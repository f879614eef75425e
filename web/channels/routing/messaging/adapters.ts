/*
 * Describes each messaging channel to the shared rule list and editor: its routing calls, its
 * texts and a hook that loads its assets. Every `useAssets` returns the query, for loading and
 * error states, next to assets in one common shape with a text key and a name. That shape lets the
 * screens treat pages, phone numbers, accounts and bots alike. The adapters are collected in a
 * record keyed by channel, from which the route's channel picks one.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { InstagramColored } from "@/icons/lib/InstagramColored";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { TelegramColored } from "@/icons/lib/TelegramColored";
import {
  instagramRouting,
  messengerRouting,
  smsRouting,
  telegramRouting,
  twilioRouting,
  whatsAppRouting,
} from "@/services/channel-routing/channel-routing";
import type { MessagingRoutingChannel } from "@/services/channel-routing/channel-routing.types";
import { facebookPageImageUrl } from "@/services/channels/channel-links";
import { instagramAccountsQuery } from "@/services/instagram/accounts.list";
import { instagramKeys } from "@/services/instagram/instagram.keys";
import type { InstagramAccount } from "@/services/instagram/instagram.types";
import { connectedFanpagesKeys } from "@/services/messenger/connected-fanpages.keys";
import { connectedFanpagesQuery } from "@/services/messenger/connected-fanpages.list";
import type { ConnectedFanpage } from "@/services/messenger/messenger.types";
import { useSmsPhoneNumbers } from "@/services/sms/phone-numbers/phone-numbers.list";
import { toSmsPhoneNumberRow } from "@/services/sms/phone-numbers/sms-phone-number-row";
import { isListedTelegramBot, telegramBotsQuery, useCachedTelegramBots } from "@/services/telegram/telegram-bots.list";
import { twilioNumbersQuery } from "@/services/twilio/phone-numbers.list";
import { twilioKeys } from "@/services/twilio/twilio.keys";
import type { TwilioPhoneNumber } from "@/services/twilio/twilio.types";
import { whatsAppNumbersQuery } from "@/services/whatsapp/phone-numbers.get";
import { whatsAppNumbersKeys } from "@/services/whatsapp/phone-numbers.keys";
import { isServingInbox, type WhatsAppPhoneNumber } from "@/services/whatsapp/whatsapp.types";
import { ChatRoutingStrings } from "../chat-routing-strings";
import type { ChannelAsset, ChannelRuleAdapter } from "./channel-rule-adapter";
import { useMessengerConnectAction, useWhatsAppConnectAction } from "./connect-actions";

const { columns } = ChatRoutingStrings;
const strings = ChatRoutingStrings.editor.conditions;

/**
 * Shared by the three channels whose assets are phone numbers. It is spread first, so an adapter
 * can still override a text by naming it afterwards.
 */
const PHONE_NUMBERS = {
  assetColumn: { key: "phone-number", header: columns.phoneNumber },
  assetErrorLabel: strings.whatsAppAssetErrorLabel,
  pickerPlaceholder: strings.phoneNumberPlaceholder,
};

const messengerAdapter: ChannelRuleAdapter = {
  routing: messengerRouting,
  useConnectAction: useMessengerConnectAction,
  assetColumn: { key: "page-name", header: columns.pageName },
  assetLabel: strings.messengerAssetLabel,
  assetErrorLabel: strings.messengerAssetErrorLabel,
  pickerPlaceholder: strings.facebookPagePlaceholder,
  // A hook despite being a method, so the calls inside must keep their order from render to
  // render. Screens therefore have to remount when the adapter changes.
  useAssets() {
    const query = connectedFanpagesQuery.useQuery();
    const pages = useCachedEntities<ConnectedFanpage>(query.data, connectedFanpagesKeys.get);
    // The annotated return type keeps `type` as the literal "image". Without it the literal would
    // widen to a string and no longer fit the avatar's type. Pages get no `isUnavailable`, so any
    // listed page makes the channel count as connected.
    const assets = pages.map(
      ({ page_id, page_name }): ChannelAsset => ({
        key: page_id,
        name: page_name,
        secondaryText: `Page ID: ${page_id}`,
        avatar: { type: "image", src: facebookPageImageUrl(page_id), customFallbackIcon: MessengerColored },
      }),
    );
    return { query, assets };
  },
};

const whatsAppAdapter: ChannelRuleAdapter = {
  ...PHONE_NUMBERS,
  routing: whatsAppRouting,
  useConnectAction: useWhatsAppConnectAction,
  assetLabel: strings.whatsAppAssetLabel,
  useAssets() {
    const query = whatsAppNumbersQuery.useQuery();
    // Numbers that do not serve the inbox are flagged instead of filtered out. They remain among
    // the assets passed to the rows and the picker configuration, but do not make the channel
    // count as connected.
    const assets = useCachedEntities<WhatsAppPhoneNumber>(query.data, whatsAppNumbersKeys.get).map((number) => ({
      key: number.id,
      name: number.display_phone_number,
      secondaryText: number.verified_name,
      isUnavailable: !isServingInbox(number),
    }));
    return { query, assets };
  },
};

/**
 * Has no `useConnectAction`, so the empty list links to the channel's settings instead of showing
 * a connect button.
 */
const twilioAdapter: ChannelRuleAdapter = {
  ...PHONE_NUMBERS,
  routing: twilioRouting,
  assetLabel: strings.twilioAssetLabel,
  useAssets() {
    const query = twilioNumbersQuery.useQuery();
    // Rules refer to a number by its `sid`, and the formatted number is only for display. A change
    // in formatting therefore leaves saved rules alone.
    const assets = useCachedEntities<TwilioPhoneNumber>(query.data, twilioKeys.number).map((number) => ({
      key: number.sid,
      name: formatPhoneNumber(number.phone_number),
      isUnavailable: !number.enabled,
    }));
    return { query, assets };
  },
};

const smsAdapter: ChannelRuleAdapter = {
  ...PHONE_NUMBERS,
  routing: smsRouting,
  assetLabel: strings.smsAssetLabel,
  useAssets() {
    // This hook already returns the numbers next to the query, so no cached entities are looked up
    // here.
    const { query, phoneNumbers } = useSmsPhoneNumbers();
    const rows = phoneNumbers.map(toSmsPhoneNumberRow);
    return {
      query,
      assets: rows.map(({ id, phoneNumber, country }) => ({ key: id, name: phoneNumber, secondaryText: country })),
    };
  },
};

const instagramAdapter: ChannelRuleAdapter = {
  routing: instagramRouting,
  assetColumn: { key: "account", header: strings.instagramAssetErrorLabel },
  assetLabel: strings.instagramAssetLabel,
  assetErrorLabel: strings.instagramAssetErrorLabel,
  pickerPlaceholder: strings.instagramAccountPlaceholder,
  useAssets() {
    const query = instagramAccountsQuery.useQuery();
    const accounts = useCachedEntities<InstagramAccount>(query.data, instagramKeys.account);
    // An empty `profile_pic` is turned into undefined, so the avatar is given no image address
    // instead of an empty one, with the Instagram icon supplied as its fallback.
    const assets = accounts.map(
      ({ id, username, name, profile_pic }): ChannelAsset => ({
        key: id,
        name: username,
        secondaryText: `Name: ${name}`,
        avatar: { type: "image", src: profile_pic || undefined, customFallbackIcon: InstagramColored },
      }),
    );
    return { query, assets };
  },
};

const telegramAdapter: ChannelRuleAdapter = {
  routing: telegramRouting,
  assetColumn: { key: "bot", header: strings.telegramAssetErrorLabel },
  assetLabel: strings.telegramAssetLabel,
  assetErrorLabel: strings.telegramAssetErrorLabel,
  pickerPlaceholder: strings.telegramBotPlaceholder,
  useAssets() {
    const query = telegramBotsQuery.useQuery();
    // The bot's id becomes text because asset ids are strings throughout the form and its pickers.
    // Bots that are not listed stay in the result with a flag, as with the phone numbers above.
    // They show a fixed icon where pages and accounts have an avatar.
    const assets = useCachedTelegramBots(query.data).map((bot) => ({
      key: String(bot.bot_id),
      name: bot.username,
      secondaryText: `Name: ${bot.display_name}`,
      icon: TelegramColored,
      isUnavailable: !isListedTelegramBot(bot),
    }));
    return { query, assets };
  },
};

/**
 * The record type requires an entry for each messaging channel, so adding a channel to the union
 * fails to compile until it has an adapter here. The keys are the same values that appear in the
 * route.
 */
export const CHANNEL_RULE_ADAPTERS: Record<MessagingRoutingChannel, ChannelRuleAdapter> = {
  messenger: messengerAdapter,
  whatsapp: whatsAppAdapter,
  twilio: twilioAdapter,
  sms: smsAdapter,
  instagram: instagramAdapter,
  telegram: telegramAdapter,
};
