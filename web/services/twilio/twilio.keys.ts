/*
 * Builds the Twilio query keys; a number's key extends the list's.
 */
import { TWILIO_API } from "./twilio.instance";

export const twilioKeys = {
  account: [TWILIO_API, "account"],
  numbers: [TWILIO_API, "phone-numbers"],
  number: (sid: string | null) => [TWILIO_API, "phone-numbers", sid],
};
