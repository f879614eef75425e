/*
 * Creates the routing queries and mutations of each messaging channel through one shared factory.
 * The channel's name selects the base URL, the cache keys and the field for a rule's assets, and
 * the options carry what differs between the services. The error class is also the one thrown when
 * a rule is missing from the list.
 */
import { InstagramApiError } from "../instagram/instagram.instance";
import { MessengerApiError } from "../messenger/messenger.instance";
import { SmsApiError } from "../sms/sms-api.error";
import { TelegramApiError } from "../telegram/telegram.instance";
import { TwilioApiError } from "../twilio/twilio.instance";
import { WhatsAppApiError } from "../whatsapp/whatsapp.instance";
import { createChannelRouting } from "./create-channel-routing";

/**
 * Only SMS and Twilio set retriesWrites; the other channels make a single attempt to create or
 * delete a rule.
 */
export const smsRouting = createChannelRouting("sms", { ErrorClass: SmsApiError, retriesWrites: true });
export const messengerRouting = createChannelRouting("messenger", { ErrorClass: MessengerApiError });
export const whatsAppRouting = createChannelRouting("whatsapp", { ErrorClass: WhatsAppApiError });
export const instagramRouting = createChannelRouting("instagram", { ErrorClass: InstagramApiError });
export const telegramRouting = createChannelRouting("telegram", { ErrorClass: TelegramApiError });

/** A 401 or 403 may be about the Twilio account, so it never signs the agent out. */
export const twilioRouting = createChannelRouting(
  "twilio",
  { ErrorClass: TwilioApiError, suppressAuthEvents: true, retriesWrites: true },
  (id) => `No routing rule data found for id: ${id}`,
);
