import { getConfig } from "@/foundation/config/config.instance";
import { SmsApiError } from "../sms/sms-api.error";
import { createChannelRouting } from "./create-channel-routing";

export const smsRouting = createChannelRouting("sms", () => ({ baseURL: getConfig().api.sms, ErrorClass: SmsApiError }));
