/*
 * Prepares the registration of the number named in the URL, redirecting when there is no such
 * registration to do. Access is checked before any number is fetched, and the result holds the id
 * with its registration context.
 */
import { redirect } from "react-router";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { readListedSmsPhoneNumber, smsPhoneNumbersQuery } from "@/services/sms/phone-numbers/phone-numbers.list";
import { getSmsRegistrationContext, hasSmsCampaign } from "@/services/sms/registration/sms-registration-context";
import { requireSmsAccess } from "../can-manage-sms";

/**
 * A missing parameter and a blank one both give an empty string, so one check covers both.
 */
export const readParam = (request: Request, name: string): string =>
  new URL(request.url).searchParams.get(name)?.trim() ?? "";

/** Loads the number that the URL names. Throws a redirect unless that number still has to be registered. */
export async function loadNumberToRegister(request: Request) {
  await requireSmsAccess();
  const phoneNumberId = readParam(request, "phoneNumberId");
  if (!phoneNumberId) throw redirect(smsPaths.base);
  const number = readListedSmsPhoneNumber(await smsPhoneNumbersQuery.fetch(), phoneNumberId);
  const registrationContext = getSmsRegistrationContext(number);
  if (!registrationContext) throw redirect(smsPaths.base);
  // A number that already has a campaign goes to its own page, not to the overview.
  if (hasSmsCampaign(number)) throw redirect(smsPaths.number(phoneNumberId));
  return { phoneNumberId, registrationContext };
}
