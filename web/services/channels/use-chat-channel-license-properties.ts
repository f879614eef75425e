import { useMemo } from "react";
import { FRESHNESS } from "@/foundation/query/freshness";
import type { ClientType } from "../configuration/properties/client-types";
import { getIntegratedChatChannelClientId } from "../configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "../configuration/properties/properties.list-license";
import type { Properties } from "../configuration/properties/properties.types";

/** Details of the page, number, account or bot that fails. */
export type ChannelErrorMeta = Record<string, unknown>;

const ACCOUNT_KEYS = ["page_id", "phone_number_id", "ig_account_id", "bot_id"];

/** Whether an error is that of another page, number, account or bot than the one a chat came through, if both tell. */
export const isErrorOfOther = (meta: ChannelErrorMeta | null, source: Record<string, unknown> | undefined): boolean =>
  ACCOUNT_KEYS.some((key) => meta?.[key] && source?.[key] && String(meta[key]) !== String(source[key]));

function parseError(text: unknown): { code?: string; meta?: ChannelErrorMeta } | null {
  if (typeof text !== "string" || !text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

export function parseChannelLicenseProperties(all: Properties | undefined, namespace: string | undefined) {
  const properties = namespace ? all?.[namespace] : undefined;
  const isOnboarded = properties?.onboarded === true;
  const error = parseError(properties?.error);
  return {
    properties,
    isOnboarded,
    isConnected: (properties?.connected ?? isOnboarded) === true,
    errorCode: error?.code ?? null,
    errorMeta: error?.meta ?? null,
  };
}

/** A channel's state as it keeps it in the license properties, under its client id. */
export function useChatChannelLicenseProperties(channel: ClientType | null, { enabled = true } = {}) {
  const clientId = (channel && getIntegratedChatChannelClientId(channel)) || undefined;
  const { data, isLoading, isLoadingError } = licensePropertiesQuery.useQuery(
    { namespace: clientId },
    { ...FRESHNESS.minute, enabled: enabled && clientId !== undefined },
  );
  const state = useMemo(() => parseChannelLicenseProperties(data, clientId), [data, clientId]);
  return { ...state, clientId, hasError: state.errorCode !== null, isLoading, isError: isLoadingError };
}
