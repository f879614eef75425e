/*
 * Describes the requests of the WhatsApp service in one shared client, whose failures are
 * represented by `WhatsAppApiError`. Requests that only read use the default retry behaviour,
 * while each one that changes something is sent with `once`. Callers get the client's result and
 * unwrap it themselves.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";
import type { WhatsAppBannedUsers, WhatsAppCodeMethod, WhatsAppInfo, WhatsAppPhoneNumber } from "./whatsapp.types";

export class WhatsAppApiError extends ApiError {
  override name = "WhatsAppApiError";
  readonly errorCode: string;
  readonly errorSubcode: number;
  readonly errorStatus: number;

  constructor(message: string, details?: ApiErrorDetails) {
    // Has to run first, because `getErrorBody` and `status` below need the finished base error.
    super(message, details);
    const { error }: { error?: { code?: string; error_subcode?: number } } = getErrorBody(this);
    // A body without an `error` object leaves an empty code and subcode 0, so both fields can be
    // compared without a null check.
    this.errorCode = error?.code ?? "";
    this.errorSubcode = error?.error_subcode ?? 0;
    this.errorStatus = this.status;
  }
}

const whatsAppService = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.whatsapp, ErrorClass: WhatsAppApiError }),
);

/**
 * Turns off retries, because a repeated request could act twice, for instance by sending a second
 * verification code.
 */
const once = { dontRetry: true };
/**
 * The id is encoded so that a slash or question mark in it can't change the path.
 */
const numberPath = (id: string) => `phone-numbers/${encodeURIComponent(id)}`;
/**
 * Banning and unbanning share this path and differ only in the method: for number "5" and user
 * "49" it is `phone-numbers/5/ban/49`, where a post bans and a delete lifts the ban.
 */
const banPath = (id: string, userId: string) => `${numberPath(id)}/ban/${encodeURIComponent(userId)}`;

export const whatsAppClient = singleton(() => {
  const api = whatsAppService();
  return {
    getInfo: () => api.get<WhatsAppInfo>("info"),
    /** Links the business account, given the code with which Meta's sign-up ended. */
    connect: (json: { code: string }) => api.post<{ waba_id: string }>("connect", { json, ...once }),
    list: () => api.get<WhatsAppPhoneNumber[]>("phone-numbers"),
    // Registers through the number's own path, and a delete on the same path undoes it.
    register: (id: string) => api.post(numberPath(id), once),
    unregister: (id: string) => api.delete(numberPath(id), once),
    ban: (id: string, userId: string) => api.post(banPath(id, userId), once),
    unban: (id: string, userId: string) => api.delete(banPath(id, userId), once),
    listBannedUsers: (id: string) => api.get<WhatsAppBannedUsers>(`${numberPath(id)}/ban`),
    requestCode: (id: string, json: { code_method: WhatsAppCodeMethod }) =>
      api.post(`${numberPath(id)}/request-code`, { json, ...once }),
    verifyCode: (id: string, json: { code: string }) => api.post(`${numberPath(id)}/verify-code`, { json, ...once }),
  };
});
