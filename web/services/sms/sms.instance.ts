/*
 * Provides the one shared client of the SMS API, obtained by calling `smsClient()`, which reports
 * failures as `SmsApiError`.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { SmsApiError } from "./sms-api.error";

export const smsClient = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.sms, ErrorClass: SmsApiError }),
);
