/*
 * Works out what is wrong with one integrated channel and which texts and action to show for it.
 * Instagram, Telegram and SMS have queries of their own, and the other channels read the license
 * properties, with an extra setup check for WhatsApp. Each source is reduced to the same shape,
 * from which the main hook builds a configuration. All source hooks run on every render, and the
 * channel decides which of them may request anything.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { installedApplicationsQuery } from "../applications/applications.list-installed";
import type { ClientType } from "../configuration/properties/client-types";
import { getIntegratedChatChannelAppId } from "../configuration/properties/integrated-chat-channel";
import { instagramInfoQuery } from "../instagram/info.get";
import { useInstagramRedirect } from "../instagram/use-instagram-redirect";
import { Permission } from "../permissions/permissions";
import { usePermission } from "../permissions/use-permission";
import { telegramInfoQuery } from "../telegram/info.get";
import { telegramBotsQuery, useCachedTelegramBots } from "../telegram/telegram-bots.list";
import { whatsAppInfoQuery } from "../whatsapp/info.get";
import {
  buildChannelErrorConfig,
  buildPostMigrationSetupConfig,
  type ChannelErrorConfig,
} from "./channel-error-configs";
import {
  type ChannelErrorMeta,
  isErrorOfOther,
  useChatChannelLicenseProperties,
} from "./use-chat-channel-license-properties";
import { sourceOptions, useSmsInfo } from "./use-is-chat-channel-configured";

interface ErrorSource {
  errorCode: string | null;
  errorMeta: ChannelErrorMeta | null;
  isLoading: boolean;
  needsSetup: boolean;
}

export interface ChannelErrorState extends Omit<ErrorSource, "needsSetup"> {
  hasError: boolean;
  errorConfig: ChannelErrorConfig | null;
  hasErrorConfig: boolean;
}

interface ErrorStateOptions {
  enabled?: boolean;
  /** A chat's `source`: only errors of the page, number, account or bot that it came through count. */
  source?: Record<string, unknown>;
}

const NO_ERROR: ErrorSource = { errorCode: null, errorMeta: null, isLoading: false, needsSetup: false };

function useInstagramSource(enabled: boolean, source: ErrorStateOptions["source"]): ErrorSource {
  const { data, isLoading } = instagramInfoQuery.useQuery(undefined, sourceOptions(enabled));
  // The first error that may concern this chat wins. With a source of ig_account_id "1", an error
  // for account "2" is skipped, while one that names no account still counts.
  const error = data?.errors.find(({ meta }) => !isErrorOfOther({ ...meta }, source));
  const needsSetup = data?.setup_required === true;
  return { errorCode: error?.code ?? null, errorMeta: error?.meta ?? null, isLoading, needsSetup };
}

function useTelegramSource(enabled: boolean, source: ErrorStateOptions["source"]): ErrorSource {
  const info = telegramInfoQuery.useQuery(undefined, sourceOptions(enabled));
  // Bots are requested only once the channel's info says that it is onboarded.
  const list = telegramBotsQuery.useQuery(sourceOptions(enabled && info.data?.onboarded === true));
  // A disabled query can still return cached data, so the list is passed on only when Telegram is
  // the channel asked for.
  const bots = useCachedTelegramBots(enabled ? list.data : undefined);
  const failed = bots.find((bot) => bot.error && !isErrorOfOther({ ...bot }, source));
  // A new copy on each render would make the main hook rebuild its configuration each time, so the
  // copy lasts as long as the bot object.
  const errorMeta = useMemo(() => (failed ? { ...failed } : null), [failed]);
  const needsSetup = info.data?.setup_required === true;
  return { errorCode: failed?.error ?? null, errorMeta, isLoading: info.isLoading || list.isLoading, needsSetup };
}

function useWhatsAppSetup(enabled: boolean): Pick<ErrorSource, "isLoading" | "needsSetup"> {
  const apps = useQuery({ ...installedApplicationsQuery, enabled });
  // WhatsApp's info is requested only if its app is among the installed ones. `enabled` is checked
  // again because the cached list is there even when the query is off.
  const isInstalled = enabled && (apps.data?.includes(getIntegratedChatChannelAppId("whatsapp")) ?? false);
  const info = whatsAppInfoQuery.useQuery(undefined, sourceOptions(isInstalled));
  return {
    isLoading: (enabled && apps.isLoading) || (isInstalled && info.isLoading),
    needsSetup: isInstalled && info.data?.setup_required === true,
  };
}

/** Only the source of the given channel is requested. */
function useErrorSource(channel: ClientType | null, source: ErrorStateOptions["source"]): ErrorSource {
  // Hooks can't be called conditionally, so the channels that weren't asked for are switched off
  // by their flag instead.
  const instagram = useInstagramSource(channel === "instagram", source);
  const telegram = useTelegramSource(channel === "telegram", source);
  const setup = useWhatsAppSetup(channel === "whatsapp");
  const smsInfo = useSmsInfo(channel === "sms");
  // The SMS service reports problems per number, never for the channel.
  const sms = { ...NO_ERROR, isLoading: smsInfo.isLoading, needsSetup: smsInfo.data?.setup_required === true };
  const ownSources: Partial<Record<ClientType, ErrorSource>> = { instagram, telegram, sms };
  // Undefined for a channel such as "messenger", which sends it to the license properties. A null
  // channel gets NO_ERROR, so those aren't requested either.
  const own = channel ? ownSources[channel] : NO_ERROR;
  const { errorCode, errorMeta, isLoading } = useChatChannelLicenseProperties(channel, { enabled: !own });
  if (own) return own;
  // Spreading null changes nothing, so an error of another account leaves the empty values of
  // NO_ERROR in place.
  const error = isErrorOfOther(errorMeta, source) ? null : { errorCode, errorMeta };
  // The setup values are both false for channels other than WhatsApp.
  return { ...NO_ERROR, ...error, isLoading: isLoading || setup.isLoading, needsSetup: setup.needsSetup };
}

/** What is wrong with an integrated channel, with the texts and the action that alerts and footers show. */
export function useChatChannelErrorState(
  requested: ClientType | null,
  { enabled = true, source }: ErrorStateOptions = {},
): ChannelErrorState {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  // Null switches off every source, which lets callers use the hook unconditionally.
  const channel = enabled && hasChats ? requested : null;
  const { errorCode, errorMeta, isLoading, needsSetup } = useErrorSource(channel, source);
  const { mutate: redirect, isPending } = useInstagramRedirect();
  const errorConfig = useMemo(() => {
    if (!channel) return null;
    // The error's details are untyped, so the id is passed on only if it is a string.
    const accountId = errorMeta?.ig_account_id;
    const onClick = () => redirect(typeof accountId === "string" ? accountId : undefined);
    const config =
      errorCode && buildChannelErrorConfig(channel, errorCode, errorMeta, { onClick, isLoading: isPending });
    // A configured error goes before a pending setup. The final null replaces any other falsy
    // result, which the comparison for hasErrorConfig relies on.
    return config || (needsSetup && buildPostMigrationSetupConfig(channel)) || null;
  }, [channel, errorCode, errorMeta, needsSetup, redirect, isPending]);
  // hasError and hasErrorConfig can differ: a code without a configuration sets only the first, a
  // pending setup without an error only the second.
  return {
    errorCode,
    errorMeta,
    hasError: errorCode !== null,
    isLoading,
    errorConfig,
    hasErrorConfig: errorConfig !== null,
  };
}
