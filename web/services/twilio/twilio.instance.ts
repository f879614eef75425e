/*
 * Defines the requests to the Twilio service, with an error class that keeps its plain-text
 * explanation. The methods share one service client and return its answers unchanged, so callers
 * deal with failures.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";
import type { TwilioAccount, TwilioCredentials, TwilioPhoneNumber } from "./twilio.types";

export const TWILIO_API = "twilio-api";

/**
 * The message is taken from the data that ApiError's constructor has set by then; data that isn't
 * text gives an empty message.
 */
export class TwilioApiError extends ApiError {
  override name = "TwilioApiError";
  /** The service explains a failure in plain text. */
  override readonly errorMessage: string = typeof this.data === "string" ? this.data : "";
}

/** A 401 or 403 may be about the Twilio account, so it never signs the agent out. */
const twilioService = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.twilio, ErrorClass: TwilioApiError, suppressAuthEvents: true }),
);

/**
 * For the requests whose answer is plain text and not JSON.
 */
const asText = { responseType: "text" } as const;
/**
 * Encoded, so that the sid stays one path segment.
 */
const numberPath = (sid: string) => `phone-numbers/${encodeURIComponent(sid)}`;

export const twilioClient = singleton(() => {
  const api = twilioService();
  return {
    connect: (json: TwilioCredentials) => api.post<string>("install", { json, ...asText, kind: "change" }),
    disconnect: () => api.delete<string>("install", asText),
    getAccount: () => api.get<TwilioAccount>("twilio-account"),
    listPhoneNumbers: () => api.get<TwilioPhoneNumber[]>("phone-numbers"),
    enablePhoneNumber: (sid: string, json: { group_id: number }) =>
      api.post<string>(`${numberPath(sid)}/enable`, { json, ...asText }),
    disablePhoneNumber: (sid: string) => api.post<string>(`${numberPath(sid)}/disable`, asText),
  };
});
